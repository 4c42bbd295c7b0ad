/** A web page without a bridge to the app. */
export function WebFrame({ url }: { url: string }) {
  return <iframe src={url} title={url} allow="fullscreen" style={{ flex: 1, border: 0 }} />;
}
