/** What a page in a web view tells the app: "json:" and a record. Nothing for any other text. */
export function readWebMessage<Message>(text: string): Message | null {
  if (!text.startsWith('json:')) return null;
  try {
    return JSON.parse(text.slice('json:'.length)) as Message | null;
  } catch {
    return null;
  }
}
