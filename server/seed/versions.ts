/*
 * Registers firmware for both ota types and one app release, whose code and path come from the
 * settings.
 */
import { settings } from '#/config/settings';

import { versions } from '../records';

export function seedVersions(): void {
  // The order number rises with each release; sorted as text, V1.10.0 would come before V1.9.0.
  const firmware = (ota_type: 'main' | 'mcu', code: string, order: number, summary: string) => {
    const file = `firmware/${ota_type}-${code}.bin`;
    // An mcu file leaves file_path empty.
    const files = ota_type === 'main' ? { file_path: file } : { file_path: '', mcu_file_path: file };
    versions.create({ type: 'OTA', ota_type, code, order, summary, ...files });
  };
  firmware('main', 'V1.9.0', 1, '优化夜间画面');
  firmware('main', 'V1.10.0', 2, '出粮更安静，连接更稳定');
  firmware('mcu', 'V2.0.0', 1, '改进称重精度');
  firmware('mcu', 'V2.0.1', 2, '修复偶发的卡粮误报');
  versions.create({
    type: 'APP',
    code: settings.releaseVersion,
    order: 1,
    summary: '体验优化与问题修复',
    file_path: `/qapi/u/${settings.companyNickname}/release/view`,
  });
}
