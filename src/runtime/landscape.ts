import { navigationBar } from '#/platform/navigationBar';
import { orientation } from '#/platform/orientation';
import { statusBar } from '#/platform/statusBar';

/** Turns the phone on its side and gives the page all of its screen; `false` gives both back. */
export async function setLandscape(isOn: boolean): Promise<void> {
  statusBar.setHidden(isOn);
  navigationBar.setHidden(isOn);
  // A window of a browser can't be turned; the page is still to be seen in it.
  await orientation
    .lock(isOn ? 'landscape' : 'portrait')
    .catch((error: unknown) => console.warn('setLandscape', error));
}
