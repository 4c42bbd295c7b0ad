// Prints the papers that the partners' records point to: `node --import tsx server/media/makePapers.ts`. They are
// committed. It needs a Chinese font.
import { chromium } from '@playwright/test';
import { mkdirSync, readFileSync } from 'node:fs';
import path from 'node:path';

import { ensureChromium } from '../../scripts/chromium.mjs';
import { at, CREAM, feeder, rect, svg } from './drawing';
import { sitting, xiaoju } from './pets';

/**
 * The form of a section's body chooses its layout: an array becomes a list, a record becomes a
 * table whose keys head the rows.
 */
interface Paper {
  title: string;
  lead: string;
  /**
   * In a record, the two cells follow the order of the table's columns: Kestrino first, the
   * ordinary feeder second.
   */
  sections: [heading: string, lines: string[] | Record<string, [string, string]>][];
}

/**
 * Both contracts share this wording and differ only in the three amounts, which are put in as
 * finished text with their currency sign. A change to a clause therefore changes both papers.
 */
const contract = (device: string, plan: string, order: string): Paper => ({
  title: '服务商合作协议',
  lead: '甲方：Kestrino　　乙方：安心宠物生活馆　　生效与到期日期以应用内“政策&合同”页为准',
  sections: [
    [
      '一、合作内容',
      [
        '乙方在门店展示并推荐 Kestrino 宠物喂食器，为顾客提供开箱、配网与使用指导。',
        '乙方通过扫码入库登记到店设备，入库设备的激活计入乙方业绩。',
      ],
    ],
    [
      '二、激励标准',
      [
        `每激活一台设备：${device}`,
        `每开通一份云视频会员：${plan}`,
        `每笔电商消费订单：${order}`,
        '激励金按服务商等级对应的分润比例计入分润池。',
      ],
    ],
    ['三、提现', ['乙方可随时申请提现分润池中的金额，甲方核对后打款。']],
    ['四、双方约定', ['不低于官方指导价销售，不虚假宣传。', '顾客资料仅用于售后服务，不得转交他人。']],
  ],
});

/**
 * Each key becomes the name of a PDF, so renaming one breaks whatever points to that file. The
 * start of the key matters too: those with `paper-` get the drawing at the end, the contracts do
 * not.
 */
const papers: Record<string, Paper> = {
  'contract-1': contract('¥50', '¥20', '¥5'),
  'contract-2': contract('¥40', '¥15', '¥3'),
  'paper-introduce': {
    title: '产品介绍',
    lead: '一台看得见、听得到的喂食器：主人不在家，毛孩子也能按时吃饭。',
    sections: [
      ['看得见', ['广角镜头看清碗里还剩多少粮、谁来吃过。', '精彩瞬间自动成片，一键分享给家人。']],
      ['喂得准', ['称重碗记录每一口，误差以克计。', '定时、自助、手动三种喂食方式随心切换。']],
      ['放得心', ['储粮仓密封防潮，干燥剂到期自动提醒。', '断网后仍按计划出粮。']],
    ],
  },
  'paper-training': {
    title: '门店培训手册',
    lead: '新同事读完这一页，就能独立完成一次接待。',
    sections: [
      [
        '第一步：了解顾客',
        ['先问养什么宠物、几只、平时谁来喂。', '再问最担心什么：吃不上、吃太多，还是看不见。'],
      ],
      [
        '第二步：现场演示',
        ['打开应用，请顾客自己点一次“喂食”。', '播放一段精彩瞬间，让顾客看到宠物吃饭的样子。'],
      ],
      [
        '第三步：协助配网',
        [
          '手机连上家中 Wi-Fi，打开蓝牙。',
          '在“添加设备”中选择喂食器，按提示完成。',
          '提醒顾客把设备共享给家人。',
        ],
      ],
    ],
  },
  'paper-contrast': {
    title: '产品卖点比对',
    lead: '向顾客说明差别时，用事实说话。',
    sections: [
      [
        '与普通定时喂食器相比',
        {
          看宠物: ['高清镜头，随时查看', '没有镜头'],
          称重: ['碗内称重，知道吃了多少', '只知道出了多少'],
          说话: ['双向语音', '仅播放录音'],
          家人: ['可共享，可设权限', '一人使用'],
          视频: ['自动保存精彩瞬间', '没有'],
        },
      ],
      ['适合谁', ['上班族、常出差的主人。', '需要控制体重的猫和小型犬。', '多只宠物的家庭。']],
    ],
  },
  'paper-offcial': {
    title: '官方素材使用说明',
    lead: '门店海报、朋友圈图文与短视频，请统一使用官方素材。',
    sections: [
      ['可以', ['按原比例缩放图片。', '在素材旁加上门店名称、地址与电话。']],
      [
        '请不要',
        ['改变产品颜色或标志。', '添加未经证实的功效说明。', '使用顾客家中的视频，除非得到顾客同意。'],
      ],
    ],
  },
};

const listed = (lines: string[]) => `<ul>${lines.map((line) => `<li>${line}</li>`).join('')}</ul>`;
/**
 * The empty first heading stands above the row names, so that the two product columns line up with
 * their cells.
 */
const compared = (rows: Record<string, [string, string]>) =>
  `<table><tr><th></th><th>Kestrino</th><th>普通喂食器</th></tr>${Object.entries(rows)
    .map(([name, cells]) => `<tr><th>${name}</th>${cells.map((cell) => `<td>${cell}</td>`).join('')}</tr>`)
    .join('')}</table>`;

/**
 * Put into the page as markup, not linked: the page is set from a string and has no folder from
 * which to resolve a relative path. It also lets the header's style set the logo's size.
 */
const logo = readFileSync(path.join(__dirname, '../../assets/images/logo.svg'), 'utf8');
/**
 * Drawn once when the module loads and shared by all papers that show it.
 */
const drawing = svg(
  460,
  350,
  rect(0, 0, 460, 350, CREAM, 24) + at(20, 20, 1, feeder()) + at(330, 130, 0.9, sitting(xiaoju)),
);

/**
 * Builds a complete document with its style inside, so that printing needs no other file. The
 * class for the drawing is added by replacing the first `<svg ` only, which is the outermost tag;
 * the style then scales it from its own size to 200pt.
 */
const pageOf = (
  { title, lead, sections }: Paper,
  hasDrawing: boolean,
) => `<!doctype html><meta charset="utf-8"><style>
  body { margin: 0; color: #181818; font: 12pt/1.7 "Noto Sans CJK SC", sans-serif }
  header { display: flex; align-items: center; gap: 8pt; color: #666; font-size: 10pt }
  header svg { width: 26pt; height: 26pt }
  header b { margin-left: auto; padding: 2pt 10pt; border: 1pt solid #d79a00; border-radius: 20pt; color: #d79a00 }
  h1 { margin: 22pt 0 4pt; font-size: 24pt }
  h2 { margin: 18pt 0 4pt; padding-left: 8pt; border-left: 5pt solid #ffd355; font-size: 14pt }
  p { color: #666 } ul { margin: 0; padding-left: 16pt }
  table { width: 100%; border-collapse: collapse } th, td { padding: 5pt; border: 1px solid #ddd; text-align: left }
  .drawing { display: block; width: 200pt; height: auto; margin: 20pt auto 0 }
</style><header>${logo}Kestrino 服务商资料<b>样张</b></header>
<h1>${title}</h1><p>${lead}</p>
${sections.map(([heading, body]) => `<h2>${heading}</h2>${Array.isArray(body) ? listed(body) : compared(body)}`).join('')}
${hasDrawing ? drawing.replace('<svg ', '<svg class="drawing" ') : ''}`;

/**
 * Makes the folder first, then prints the papers one after another and overwrites earlier files of
 * the same name.
 */
async function main() {
  const folder = path.join(__dirname, 'papers');
  mkdirSync(folder, { recursive: true });
  const browser = await chromium.launch({ executablePath: ensureChromium() });
  // A single page serves all papers, as setting its content replaces the previous one. That is why
  // the loop has to wait for each PDF before it goes on.
  const page = await browser.newPage();
  for (const [name, paper] of Object.entries(papers)) {
    // `contract-1` is printed without the drawing, `paper-training` with it.
    await page.setContent(pageOf(paper, name.startsWith('paper-')));
    // The body has no margin of its own, so these alone set the edge: an A4 sheet of 210mm keeps
    // 170mm for the text.
    const margin = { top: '18mm', bottom: '18mm', left: '20mm', right: '20mm' };
    await page.pdf({
      path: path.join(folder, `${name}.pdf`),
      format: 'A4',
      tagged: false,
      printBackground: true,
      margin,
    });
  }
  // The browser is a process of its own and would otherwise keep the script from ending.
  await browser.close();
}
void main();
