import { bench } from './bench';
import { type OpenerApi } from './types';

function openWindow(url: string): void {
  // A window that no click asked for is held back, and so is every second one.
  if (!window.open(url, '_blank')) throw new Error('The browser did not open the page.');
}

export const opener: OpenerApi = {
  async openUrl(url) {
    if (bench.phone()) await bench.ask('open', { url });
    else if (/^https?:/.test(url)) openWindow(url);
    else window.location.assign(url);
  },
  async openBrowser(url) {
    if (bench.phone()) await bench.ask('browser', { url });
    else openWindow(url);
  },
  async shareText(message, url) {
    if (bench.phone()) await bench.ask('share', { message, url });
    else await navigator.share({ text: message, url });
  },
};
