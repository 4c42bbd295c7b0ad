/** A web page inside the app. It is told nothing and heard nothing of. */
export function WebFrame({ url }: { url: string }) {
  return <iframe src={url} title={url} allow="fullscreen" style={{ flex: 1, border: 0 }} />;
}
