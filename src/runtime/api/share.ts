import { wechat } from '#/platform/wechat';

type WebpageShare = Parameters<typeof wechat.shareWebpage>[0];

/** WeChat offers more than sharing; by this road only sharing can be reached. */
const shareOperations: Record<string, (options: WebpageShare) => Promise<unknown>> = {
  shareWebpage: (options) => wechat.shareWebpage(options),
};

export async function shareToWechat(name: string, options: WebpageShare): Promise<unknown> {
  const share = Object.hasOwn(shareOperations, name) ? shareOperations[name] : undefined;
  if (!share) throw new Error(`not a share operation: ${name}`);
  return share(options);
}
