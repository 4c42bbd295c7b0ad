import { BrokenRequest } from '../base/brokenRequest';

export interface FormFile {
  name: string;
  type: string;
  bytes: Uint8Array;
}
export type FormPart = [name: string, value: string | FormFile];

/** The parts of an upload form, in their order. The platform's own `formData()` takes two seconds for a video. */
export function readForm(contentType: string, body: Buffer): FormPart[] {
  const boundary = /boundary="?([^";]+)/i.exec(contentType)?.[1];
  const mark = `\r\n--${boundary}`;
  const parts: FormPart[] = [];
  // The first mark has no line before it.
  let start = mark.length - 2;
  while (boundary && body.toString('latin1', start, start + 2) === '\r\n') {
    const content = body.indexOf('\r\n\r\n', start) + 4;
    const end = body.indexOf(mark, content);
    if (content < start || end < 0) break;
    const head = body.toString('utf8', start, content);
    const field = (pattern: RegExp) => pattern.exec(head)?.[1];
    const name = field(/\bname="([^"]*)"/i) ?? '';
    const filename = field(/\bfilename="([^"]*)"/i);
    const type = field(/\r\ncontent-type: *([^\r;]+)/i) ?? 'application/octet-stream';
    const bytes = body.subarray(content, end);
    parts.push([name, filename === undefined ? bytes.toString() : { name: filename, type, bytes }]);
    start = end + mark.length;
  }
  if (body.toString('latin1', start, start + 2) !== '--') throw new BrokenRequest(400, '上传表单有误');
  return parts;
}
