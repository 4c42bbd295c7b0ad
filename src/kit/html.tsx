import { Parser } from 'htmlparser2';
import { type ReactNode, useMemo, useState } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, type ViewStyle } from 'react-native';

import { opener } from '#/platform/opener';

import { colors } from './colors';
import { Image, View } from './elements';
import { textFont } from './styles';

export interface HtmlProps {
  html: string | null | undefined;
  /** Width in which the text is laid out. */
  contentWidth: number;
  /** Styles by tag, such as `{ p: { fontSize: 14 } }`. */
  tagStyles?: Record<string, StyleProp<TextStyle>>;
}

interface Tag {
  name: string;
  attributes: Record<string, string>;
  children: Node[];
  /** Place among the entries of its list. */
  number: number;
}
type Node = Tag | string;

const isTag = (node: Node): node is Tag => typeof node !== 'string';

function parse(html: string): Node[] {
  const root: Tag = { name: '', attributes: {}, children: [], number: 0 };
  const open = [root];
  const parser = new Parser({
    onopentag(name, attributes) {
      const siblings = open.at(-1)!.children;
      const number = siblings.filter((node) => isTag(node) && node.name === name).length + 1;
      const tag: Tag = { name, attributes, children: [], number };
      siblings.push(tag);
      open.push(tag);
    },
    ontext: (text) => void open.at(-1)!.children.push(text),
    onclosetag: () => void open.pop(),
  });
  parser.end(html);
  return root.children;
}

/** How a run of text looks, as handed down from the tags around it. */
interface Look {
  contentWidth: number;
  tagStyles: Record<string, StyleProp<TextStyle>>;
  text: TextStyle;
  /** The list whose entries are being rendered. */
  list?: string;
}

const heading = (fontSize: number): TextStyle => ({
  fontSize,
  fontWeight: 'bold',
  lineHeight: fontSize * 1.4,
});
const textStyles: Record<string, TextStyle> = {
  b: { fontWeight: 'bold' },
  strong: { fontWeight: 'bold' },
  th: { fontWeight: 'bold' },
  i: { fontStyle: 'italic' },
  em: { fontStyle: 'italic' },
  u: { textDecorationLine: 'underline' },
  s: { textDecorationLine: 'line-through' },
  del: { textDecorationLine: 'line-through' },
  h1: heading(22),
  h2: heading(20),
  h3: heading(18),
  h4: heading(16),
  h5: heading(15),
  h6: heading(14),
  center: { textAlign: 'center' },
};

const GAP: ViewStyle = { marginVertical: 6 };
/** Tags that begin a line of their own. Whatever is neither here nor dropped runs on within the text. */
const blocks: Record<string, ViewStyle> = {
  ...Object.fromEntries(
    ['p', 'ul', 'ol', 'pre', 'h1', 'h2', 'h3', 'h4', 'h5', 'h6'].map((tag) => [tag, GAP]),
  ),
  ...Object.fromEntries(
    [
      'html',
      'body',
      'div',
      'section',
      'article',
      'header',
      'footer',
      'main',
      'center',
      'figure',
      'tbody',
      'thead',
    ].map((tag) => [tag, {}]),
  ),
  blockquote: { ...GAP, paddingLeft: 10, borderLeftWidth: 3, borderColor: colors.hairline },
  hr: { ...GAP, height: 1, backgroundColor: colors.hairline },
  table: { ...GAP, borderTopWidth: 1, borderLeftWidth: 1, borderColor: colors.hairline },
  tr: { flexDirection: 'row' },
  td: { flex: 1, padding: 6, borderRightWidth: 1, borderBottomWidth: 1, borderColor: colors.hairline },
  th: { flex: 1, padding: 6, borderRightWidth: 1, borderBottomWidth: 1, borderColor: colors.hairline },
  li: { flexDirection: 'row' },
  img: {},
};

const dropped = new Set(
  'script style head title iframe frame object embed svg math template noscript form input button select textarea video audio'.split(
    ' ',
  ),
);

const OPENABLE = /^(https?:\/\/|tel:|mailto:)/i;
const PICTURE = /^(https?:\/\/|data:image\/)/i;

function linkOf({ name, attributes: { href = '' } }: Tag): string | undefined {
  return name === 'a' && OPENABLE.test(href) ? href : undefined;
}

function open(address: string): void {
  const opening = /^http/i.test(address) ? opener.openBrowser(address) : opener.openUrl(address);
  opening.catch((error) => console.warn('link not opened', error));
}

const sizeOf = (value: string | undefined) => {
  const [, number, unit] = /^([\d.]+)(px|pt)?$/.exec(value ?? '') ?? [];
  return number ? Number(number) * (unit === 'pt' ? 4 / 3 : 1) : undefined;
};

/** The few declarations of a style attribute that a text can follow. */
function readStyle(text: string | undefined): TextStyle {
  const style: TextStyle = {};
  for (const declaration of (text ?? '').split(';')) {
    const [name = '', value = ''] = declaration.split(/:(.*)/s).map((part) => part.trim().toLowerCase());
    const size = sizeOf(value);
    if (name === 'color' && /^[#\w(),.% ]+$/.test(value)) style.color = value;
    if (name === 'background-color' && /^[#\w(),.% ]+$/.test(value)) style.backgroundColor = value;
    if (name === 'font-size' && size) Object.assign(style, { fontSize: size, lineHeight: size * 1.6 });
    if (name === 'font-weight') style.fontWeight = /^(bold|[6-9]00)/.test(value) ? 'bold' : 'normal';
    if (name === 'font-style' && value === 'italic') style.fontStyle = 'italic';
    if (name === 'text-decoration' && value.includes('underline')) style.textDecorationLine = 'underline';
    if (name === 'text-align' && /^(left|right|center|justify)$/.test(value)) {
      style.textAlign = value as TextStyle['textAlign'];
    }
  }
  return style;
}

const ownStyle = (tag: Tag, { tagStyles }: Look): TextStyle => ({
  ...textStyles[tag.name],
  ...StyleSheet.flatten(tagStyles[tag.name]),
  ...readStyle(tag.attributes.style),
});

const isBlock = (node: Node): boolean =>
  isTag(node) && (Object.hasOwn(blocks, node.name) || node.children.some(isBlock));

function Runs({ nodes, look }: { nodes: Node[]; look: Look }): ReactNode {
  return nodes.map((node, index) => {
    if (!isTag(node)) return node.replace(/\s+/g, ' ');
    if (dropped.has(node.name)) return null;
    if (node.name === 'br') return '\n';
    const address = linkOf(node);
    return (
      <Text
        key={index}
        allowFontScaling={false}
        style={ownStyle(node, look)}
        {...(address && {
          role: 'link',
          style: [styles.link, ownStyle(node, look)],
          onPress: () => open(address),
        })}
      >
        <Runs nodes={node.children} look={look} />
      </Text>
    );
  });
}

const isBlank = (node: Node) => !isTag(node) && !node.trim();

/** Texts and inline tags between two blocks make one paragraph. */
function Blocks({ nodes, look }: { nodes: Node[]; look: Look }): ReactNode {
  const groups: Node[][] = [];
  let isRunning = false;
  for (const node of nodes) {
    if (isBlock(node)) {
      groups.push([node]);
      isRunning = false;
    } else if (isRunning) {
      groups.at(-1)!.push(node);
    } else if (!isBlank(node)) {
      groups.push([node]);
      isRunning = true;
    }
  }
  return groups.map((group, index) => {
    const [first] = group as [Node];
    if (isBlock(first)) return <Block key={index} tag={first as Tag} look={look} />;
    return (
      <Text key={index} style={look.text} allowFontScaling={false}>
        <Runs nodes={group} look={look} />
      </Text>
    );
  });
}

function Block({ tag, look }: { tag: Tag; look: Look }): ReactNode {
  const { list } = look;
  if (dropped.has(tag.name)) return null;
  if (tag.name === 'img') return <Picture tag={tag} contentWidth={look.contentWidth} />;
  const { backgroundColor, ...text } = ownStyle(tag, look);
  const content = (
    <Blocks nodes={tag.children} look={{ ...look, text: { ...look.text, ...text }, list: tag.name }} />
  );
  const address = linkOf(tag);
  return (
    <View
      style={[blocks[tag.name], backgroundColor !== undefined && { backgroundColor }]}
      onClick={address ? () => open(address) : undefined}
    >
      {tag.name === 'li' ? (
        <>
          <Text allowFontScaling={false} style={[look.text, styles.marker]}>
            {list === 'ol' ? `${tag.number}.` : '•'}
          </Text>
          <View style={styles.item}>{content}</View>
        </>
      ) : (
        content
      )}
    </View>
  );
}

function Picture({ tag, contentWidth }: { tag: Tag; contentWidth: number }) {
  const { src = '', alt, width: wanted } = tag.attributes;
  const [size, setSize] = useState({ width: contentWidth, height: 1 });
  if (!PICTURE.test(src)) return null;
  const width = Math.min(sizeOf(wanted) ?? size.width, contentWidth);
  return (
    <Image
      source={src}
      accessibilityLabel={alt}
      style={{ width, height: (width * size.height) / size.width }}
      onLoad={setSize}
    />
  );
}

/**
 * Text with markup from the server. Only known tags are rendered, so scripts, handlers and frames have no way in, and
 * links open only web pages, phone numbers and mail addresses.
 */
export function Html({ html, contentWidth, tagStyles = {} }: HtmlProps) {
  const nodes = useMemo(() => parse(html ?? ''), [html]);
  return (
    <View style={{ width: contentWidth }}>
      <Blocks nodes={nodes} look={{ contentWidth, tagStyles, text: styles.text }} />
    </View>
  );
}

const styles = StyleSheet.create({
  text: { ...textFont, color: colors.text, fontSize: 14, lineHeight: 22 },
  link: { color: '#2196F3' },
  marker: { minWidth: 18 },
  item: { flex: 1 },
});
