import { localStore } from './localStore';

/** What Android asks for as one, with the question that it puts to the user after the app's name. */
export const permissionGroups = {
  photos: {
    names: /MEDIA|EXTERNAL_STORAGE/,
    label: '照片和文件',
    question: '访问此设备上的照片、媒体内容和文件',
  },
  location: { names: /LOCATION/, label: '位置信息', question: '获取此设备的位置信息' },
  camera: { names: /CAMERA/, label: '相机', question: '拍摄照片和录制视频' },
  microphone: { names: /RECORD_AUDIO/, label: '麦克风', question: '录制音频' },
  notifications: { names: /POST_NOTIFICATIONS/, label: '通知', question: '向您发送通知' },
  nearby: {
    names: /BLUETOOTH|NEARBY|UWB/,
    label: '附近的设备',
    question: '查找、连接附近的设备以及确定其相对位置',
  },
  contacts: { names: /CONTACTS|ACCOUNTS/, label: '通讯录', question: '访问您的通讯录' },
  calendar: { names: /CALENDAR/, label: '日历', question: '访问您的日历' },
  messages: { names: /SMS|MMS|WAP/, label: '短信', question: '发送和查看短信' },
  phone: { names: /CALL|PHONE|SIP|VOICEMAIL|HANDOVER/, label: '电话', question: '拨打电话和管理通话' },
  body: { names: /SENSORS|ACTIVITY/, label: '身体活动', question: '访问您的身体活动和身体传感器数据' },
};
export type PermissionGroup = keyof typeof permissionGroups;

/** The user's decisions; the bench shows and changes them as the phone's settings would. */
export const decisions = localStore('permission:');

/** Called in the tap itself: it holds even when the app is closed or loads anew in the next moment. */
export function decide(group: PermissionGroup, isAllowed: boolean): boolean {
  decisions.set(group, isAllowed ? 'granted' : 'denied');
  return isAllowed;
}
