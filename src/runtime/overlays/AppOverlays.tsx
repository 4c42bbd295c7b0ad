import { CustomShowModalSibling } from './CustomShowModalSibling';
import { LoadingSibling } from './LoadingSibling';
import { PreviewImageSibling } from './PreviewImageSibling';
import { SystemShareSibling } from './SystemShareSibling';
import { VideoPlayerSibling } from './VideoPlayerSibling';

/**
 * Mounted once, above the navigation tree and for the app's life; each overlay lies above the ones before it. They
 * listen from their layout effects on, so that they hear what the first page asks as it shows.
 */
export function AppOverlays() {
  return (
    <>
      <LoadingSibling />
      <PreviewImageSibling />
      <CustomShowModalSibling />
      <SystemShareSibling />
      <VideoPlayerSibling />
    </>
  );
}
