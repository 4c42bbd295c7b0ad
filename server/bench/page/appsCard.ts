/*
 * Builds the card for the phone's other apps: its controls change settings through `phone.set`,
 * and `show` copies the current settings back into them.
 */
import { wechatUsers } from '../../api/wechatUsers';
import { card, choice, toggle } from './controls';
import { type Phone } from './phone';

export function appsCard(phone: Phone) {
  const wechat = toggle('已安装微信', (isOn) => phone.set({ wechat: isOn }));
  const user = choice(
    '微信账号',
    wechatUsers.map(({ openid, nickname }) => [openid, nickname] as const),
    (wechatUser) => phone.set({ wechatUser }),
  );
  const alipay = toggle('已安装支付宝', (isOn) => phone.set({ alipay: isOn }));
  return {
    card: card('其他应用', [wechat.box, user.group, alipay.box]),
    show() {
      const settings = phone.settings();
      wechat.show(settings.wechat);
      user.show(settings.wechatUser);
      // An account means nothing without WeChat; disabling the fieldset disables all its radio
      // buttons.
      user.group.disabled = !settings.wechat;
      alipay.show(settings.alipay);
    },
  };
}
