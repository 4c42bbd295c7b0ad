/*
 * Fills the inboxes of the owner and the family member with invitations, service news, activities
 * and device notices. Nearly everything goes through `send`, which turns an age in days into a
 * creation time, while `tell` adds the device's name and uuid. Ages may be fractions, which sets
 * the time of day. The feeders must have been placed before, since one notice takes its date from
 * a feeder's state.
 */
import { chinaTime, DAY, devices, type Member, type Message, messages } from '../records';
import { feederOf } from '../feeder/feeders';
import { invite } from '../functions/sharing';
import { type People } from './accounts';

/**
 * Name and summary are required. `send` spreads the text last, so any other field given here
 * replaces its default, even when it is an empty string.
 */
type Text = Pick<Message['data'], 'name' | 'summary'> & Partial<Message['data']>;

/** A message as it came so many days ago. */
const send = (to: Member, daysAgo: number, text: Text): Message =>
  messages.create(
    {
      type: '1',
      member_uuid: to.uuid,
      description: `<p>${text.summary}</p>`,
      image: '',
      is_read: true,
      device_uuid: '',
      ...text,
    },
    { created: chinaTime(Date.now() - daysAgo * DAY) },
  );

const PLAN = `<p>健康从规律饮食开始。</p><img src="/cdn/activity-plan.webp" width="600">
<h3>三步开始</h3><ol><li>在喂食模式里选择<b>定时喂食</b></li><li>添加每天的喂食时间和克数</li><li>在喂食数据里看看毛孩子吃得怎么样</li></ol>
<p>一周之后，再按体重调整每餐的克数。</p>`;

/**
 * A description in another form than PLAN: the state of a rich text editor as JSON instead of
 * HTML. Code that shows descriptions meets both.
 */
const CLEANING = JSON.stringify({
  ilexical: 1,
  editorState: {
    root: {
      type: 'root',
      children: [
        { type: 'heading', tag: 'h3', children: [{ type: 'text', text: '每周一次，十分钟' }] },
        {
          type: 'list',
          listType: 'number',
          children: ['倒出余粮，取下粮桶和食碗。', '用温水清洗，完全晾干。', '擦净出粮口，再装回粮桶。'].map(
            (text) => ({ type: 'listitem', children: [{ type: 'text', text }] }),
          ),
        },
        { type: 'quote', children: [{ type: 'text', text: '请勿用水冲洗机身。', format: 1 }] },
      ],
    },
  },
});

const STORING = [
  '天气热的时候，粮食更容易受潮变质。请把粮袋密封存放在阴凉处，粮桶里的粮最好在两周内吃完。',
  '干燥剂在潮湿的季节消耗得更快。打开设备设置里的干燥剂状态，就能看到还剩多少天；更换之后，记得把天数重新归零。',
  '猫和狗在热天会吃得少一些，这很正常。如果连续两天进食不到平时的一半，请留意精神和饮水，必要时联系医生。',
  '多放几个水碗，离食碗远一点。很多猫不喜欢在吃饭的地方喝水。',
  '外出时，可以在互动页面随时看看家里的情况，也可以说句话，让它知道你在。',
]
  .map((text) => `<p>${text}</p>`)
  .join('');

/** Short news of the service, a fortnight apart. */
const NEWS = [
  ['喂食周报', '上周按时吃饭七天，继续保持'],
  ['新功能', '喂食日志现在可以直接打开精彩视频'],
  ['使用小贴士', '把喂食器放在平整的地面上，称重更准确'],
  ['喂食周报', '上周夜里加餐三次，试试把晚餐推迟一小时'],
  ['服务通知', '云端视频服务已完成升级'],
  ['使用小贴士', '粮粒直径在2到15毫米之间，出粮最顺畅'],
  ['新功能', '家人共享设备后，可以各自收藏喜欢的视频'],
  ['使用小贴士', '换粮请用七天时间，每天多加一点新粮'],
  ['喂食周报', '上周每天进食都在计划之内'],
  ['服务通知', '节假日期间客服照常在线'],
  ['新功能', '打开实时语音，开饭时叫它一声'],
  ['使用小贴士', '断电时，喂食器会按最后的计划继续工作'],
  ['喂食周报', '上周小橘比糯米多吃了一顿'],
  ['使用小贴士', '给设备起个名字，多台喂食器更好分辨'],
  ['欢迎使用Kestrino', '喂食器已准备就绪，随时看看毛孩子在做什么吧'],
] as const;

/** What users are invited to: picture, headline, and how to take part. */
const ACTIVITIES = [
  [
    'plan',
    '晒出你的喂食计划，赢一个月的云端视频',
    '在“我的-帮助与反馈”里写下你家的喂食计划，附上一张毛孩子吃饭的照片。每周抽出十位，各送一个月的云端视频。',
  ],
  [
    'new-member',
    '邀请朋友加入，双方各得一份小礼物',
    '朋友带喂食器回家之后，在“我的-帮助与反馈”里写下你的手机号码，礼物会寄给你们两位。',
  ],
  [
    'birthday',
    '毛孩子生日月，一起晒合影',
    '在“我的-帮助与反馈”里上传你们的合影，写下它的名字和生日。入选的照片会做成下个月的海报。',
  ],
] as const;

const LOW = '粮桶内余粮不足，记得及时补充哦';
const BOWL_OUT = '称重碗被取出，记得及时放回称重碗哦';
const SCALE_OFF = '称重碗数值也许有误差，请配平一次称重碗';
/** What goes on beside meals that come in time. */
const EVERYDAY = [BOWL_OUT, BOWL_OUT, SCALE_OFF, BOWL_OUT, BOWL_OUT, LOW];

/** What a device told, and when; the first ones are unread. */
function tell(
  to: Member,
  deviceId: string,
  told: readonly (readonly [daysAgo: number, summary: string])[],
  unread = 0,
): void {
  // Throws when no device has this id, so the feeders must be seeded first. The name is copied
  // into the message as it is now.
  const device = devices.find(({ data }) => data.device_id === deviceId)!;
  told.forEach(([daysAgo, summary], index) =>
    send(to, daysAgo, {
      type: '3',
      name: device.data.name,
      summary,
      description: '',
      is_read: index >= unread,
      device_uuid: device.uuid,
    }),
  );
}

export function seedMessages({ owner, family }: People): void {
  const grandmas = devices.find(({ data }) => data.device_id === 'KSO01A0003')!;
  // The same invitation goes out twice. This one is moved twelve days back, marked read and cut
  // loose from its device; the merge keeps the other fields that `invite` wrote.
  messages.update(invite(family, grandmas, owner), {
    created: chinaTime(Date.now() - 12 * DAY),
    data: { device_uuid: '', is_read: true },
  });
  // The second is three hours old and otherwise stays as `invite` made it.
  messages.update(invite(family, grandmas, owner), { created: chinaTime(Date.now() - DAY / 8) });

  send(owner, 2, {
    name: '健康喂食计划',
    summary: '从规律饮食开始，三步设置好',
    description: PLAN,
    is_read: false,
  });
  send(owner, 5, { name: '清洁粮桶', summary: '每周一次，粮食更新鲜', description: CLEANING });
  send(owner, 9, { name: '换季喂养指南', summary: '怎么存粮、怎么喂，看这一篇', description: STORING });
  // The small extra varies the time of day by about 1 h 42 min a step: index 0 is 14 days old,
  // index 4 is 70.284. The newest is created first, so ids run against the dates and only
  // `created` gives the order of time.
  NEWS.forEach(([name, summary], index) =>
    send(owner, 14 * (index + 1) + 0.071 * (index % 5), { name, summary }),
  );

  // These are 3, 23 and 43 days old, and the newest is unread.
  ACTIVITIES.forEach(([picture, summary, description], index) =>
    send(owner, 3 + 20 * index, {
      type: '2',
      name: summary,
      summary,
      description: `<img src="/cdn/activity-${picture}.webp" width="600"><p>${description}</p>`,
      image: `activity-${picture}.webp`,
      is_read: index > 0,
    }),
  );

  // The ages run from 0.05 days, 72 minutes ago, to 18.24 days, newest first, so that `tell`
  // leaves the newest unread. LOW is last of the six texts and comes at indexes 5, 11 and 17.
  const everyday = Array.from(
    { length: 18 },
    (_, index) => [0.05 + 1.07 * index, EVERYDAY[index % EVERYDAY.length]!] as const,
  );
  tell(owner, 'KSO01A0001', everyday, 2);
  // The family member joined this feeder five days ago. The first five notices reach back 4.33
  // days and fit; the sixth, at 5.4 days, would be older than the membership.
  tell(family, 'KSO01A0001', everyday.slice(0, 5), 1);
  tell(family, 'KSO01A0003', [
    [1.2, BOWL_OUT],
    [6, LOW],
  ]);
  const study = devices.find(({ data }) => data.device_id === 'KSO01A0002')!;
  // Turns the moment of disconnection into an age in days, which `send` turns back into that
  // moment. Seeded at noon, a feeder offline since 20:14 gives about 0.66, and the low food notice
  // comes 7 h 12 min before it.
  const offlineFor = (Date.now() - feederOf(study)!.data.offlineSince!) / DAY;
  tell(owner, 'KSO01A0002', [
    [offlineFor, '设备离线，请检查网络'],
    [offlineFor + 0.3, LOW],
  ]);
}
