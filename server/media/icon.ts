import { readFileSync } from 'node:fs';

interface IconNode {
  node: [tag: string, attributes: Record<string, string>][];
}

/** The lines of one of the library's icons, in a square of 24. */
function iconLines(name: string): string {
  const file = require.resolve(`lucide-react-native/icons/${name}`);
  const [, data] = /__iconData = (\{[\s\S]*?\n\});/.exec(readFileSync(file, 'utf8')) ?? [];
  const { node } = new Function(`return ${data}`)() as IconNode;
  return node
    .map(([tag, { key: _, ...attributes }]) => {
      const pairs = Object.entries(attributes).map(([attribute, value]) => `${attribute}="${value}"`);
      return `<${tag} ${pairs.join(' ')}/>`;
    })
    .join('');
}

const stroke = (colour: string) =>
  `stroke="${colour}" stroke-width="2" stroke-linecap="round" stroke-linejoin="round"`;

/** An icon within a drawing, 24 wide around 0, 0. */
export const iconAt = (x: number, y: number, scale: number, name: string, colour: string, fill = 'none') =>
  `<g transform="translate(${x} ${y}) scale(${scale}) translate(-12 -12)" fill="${fill}" ${stroke(colour)}>${iconLines(name)}</g>`;

/** An icon as a file of its own. A filled one keeps its inner lines. */
export function iconFile(name: string, { colour = '', fill = '', size = 24 }): string {
  const lines = iconLines(name);
  const areas = fill ? `<g fill="${fill}" stroke="none">${lines}</g>` : '';
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" width="${size}" height="${size}" fill="none" ` +
    `${stroke(colour)}>${areas}${lines}</svg>\n`
  );
}
