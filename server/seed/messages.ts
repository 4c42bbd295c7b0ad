import { messages } from '../records';
import { type People } from './accounts';

export function seedMessages({ owner }: People): void {
  messages.create({
    type: '1',
    member_uuid: owner.uuid,
    name: '欢迎使用Kestrino',
    summary: '喂食器已准备就绪，随时看看毛孩子在做什么吧',
    description: '<p>喂食器已准备就绪，随时看看毛孩子在做什么吧。</p>',
    image: '',
    is_read: false,
    device_uuid: '',
  });
}
