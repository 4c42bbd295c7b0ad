import { localStore } from './localStore';

/** What Android asks for as one, with the question that it puts to the user. */
export const permissionGroups = {
  photos: {
    names: /MEDIA|EXTERNAL_STORAGE/,
    label: '照片和文件',
    question: '要允许“Drowsel”访问此设备上的照片、媒体内容和文件吗？',
  },
  location: { names: /LOCATION/, label: '位置信息', question: '要允许“Drowsel”获取此设备的位置信息吗？' },
  camera: { names: /CAMERA/, label: '相机', question: '要允许“Drowsel”拍摄照片和录制视频吗？' },
  microphone: { names: /RECORD_AUDIO/, label: '麦克风', question: '要允许“Drowsel”录制音频吗？' },
  notifications: { names: /POST_NOTIFICATIONS/, label: '通知', question: '要允许“Drowsel”向您发送通知吗？' },
  nearby: {
    names: /BLUETOOTH|NEARBY|UWB/,
    label: '附近的设备',
    question: '要允许“Drowsel”查找、连接附近的设备以及确定其相对位置吗？',
  },
  contacts: { names: /CONTACTS|ACCOUNTS/, label: '通讯录', question: '要允许“Drowsel”访问您的通讯录吗？' },
  calendar: { names: /CALENDAR/, label: '日历', question: '要允许“Drowsel”访问您的日历吗？' },
  messages: { names: /SMS|MMS|WAP/, label: '短信', question: '要允许“Drowsel”发送和查看短信吗？' },
  phone: {
    names: /CALL|PHONE|SIP|VOICEMAIL|HANDOVER/,
    label: '电话',
    question: '要允许“Drowsel”拨打电话和管理通话吗？',
  },
  body: {
    names: /SENSORS|ACTIVITY/,
    label: '身体活动',
    question: '要允许“Drowsel”访问您的身体活动和身体传感器数据吗？',
  },
};
export type PermissionGroup = keyof typeof permissionGroups;

/** The user's decisions; the bench shows and changes them as the phone's settings would. */
export const decisions = localStore('permission:');

/** Called in the tap itself: it holds even when the app is closed or loads anew in the next moment. */
export function decide(group: PermissionGroup, isAllowed: boolean): boolean {
  decisions.set(group, isAllowed ? 'granted' : 'denied');
  return isAllowed;
}
