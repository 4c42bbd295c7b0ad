/** Kinds of memos, in their order. The picture of one is `memo-KEY.webp`. */
export const memoKinds = [
  { key: 'bath', name: '洗澡', icon: 'bath', colour: '#6EB5E0' },
  { key: 'worming', name: '驱虫', icon: 'bug', colour: '#7DBB8A' },
  { key: 'vaccination', name: '疫苗', icon: 'syringe', colour: '#8F86D9' },
  { key: 'check-up', name: '体检', icon: 'stethoscope', colour: '#F08A8A' },
  { key: 'claws', name: '剪指甲', icon: 'scissors', colour: '#F2A65A' },
  { key: 'litter', name: '换猫砂', icon: 'shovel', colour: '#B99A78' },
  { key: 'medicine', name: '喂药', icon: 'pill', colour: '#E58FA0' },
  { key: 'food', name: '买粮', icon: 'shopping-bag', colour: '#F2C03D' },
  { key: 'walk', name: '遛弯', icon: 'footprints', colour: '#5FB8A8' },
  { key: 'birthday', name: '生日', icon: 'cake', colour: '#F59AAE' },
] as const;

/** Products of the maker's family. The picture of one is `category-KEY.webp`. */
export const deviceKinds = [
  { key: 'feeder', name: '智能喂食器' },
  { key: 'fountain', name: '智能饮水机' },
  { key: 'litter-box', name: '自动猫砂盆' },
  { key: 'camera', name: '360°宠物摄像头' },
  { key: 'collar', name: 'GPS定位项圈' },
  { key: 'toy', name: '逗宠玩具' },
] as const;
