/*
 * Paints a table, and a QR code while one is held, on a canvas whose video stream takes the place
 * of a window's camera. `hold` changes what the next frame shows. `replace` patches
 * `getUserMedia`, so it must run before the window asks for its camera.
 */
import { t } from './texts';

const SIZE = { width: 720, height: 960 };
const CODE_SIZE = 300;
const FRAME_MS = 100;

/** What the phone's camera looks at: a table, with what somebody holds over it. */
export function createCamera() {
  const canvas = Object.assign(document.createElement('canvas'), SIZE);
  const drawing = canvas.getContext('2d')!;
  let held = '';
  let code: HTMLImageElement | undefined;

  function draw(): void {
    // No hand is quite still.
    const sway = 6 * Math.sin(Date.now() / 600);
    drawing.fillStyle = '#B79A77';
    drawing.fillRect(0, 0, SIZE.width, SIZE.height);
    drawing.textAlign = 'center';
    drawing.font = '22px sans-serif';
    if (!code) {
      drawing.fillStyle = '#FFFFFF';
      drawing.fillText(t('在控制面板的“镜头前”里放一个二维码'), SIZE.width / 2, SIZE.height / 2);
      return;
    }
    // At rest the code is at (720 - 300) / 2 = 210 and (960 - 300) / 2 = 330; the sway moves it by
    // up to 6 pixels either way.
    const [left, top] = [(SIZE.width - CODE_SIZE) / 2 + sway, (SIZE.height - CODE_SIZE) / 2 - sway];
    drawing.fillStyle = '#FFFFFF';
    // The white card reaches 40 pixels beyond the code, and 70 below it to leave room for the
    // words.
    drawing.fillRect(left - 40, top - 40, CODE_SIZE + 80, CODE_SIZE + 110);
    drawing.drawImage(code, left, top, CODE_SIZE, CODE_SIZE);
    drawing.fillStyle = '#181818';
    drawing.fillText(held, SIZE.width / 2 + sway, top + CODE_SIZE + 40, CODE_SIZE);
  }

  return {
    held: () => held,

    async hold(text: string): Promise<void> {
      if (text) {
        const picture = new Image(CODE_SIZE, CODE_SIZE);
        picture.src = `/bench/code.svg?text=${encodeURIComponent(text)}`;
        // Waiting here means that a picture that fails to load leaves both `code` and `held` as
        // they were.
        await picture.decode();
        code = picture;
      } else {
        code = undefined;
      }
      held = text;
    },

    /** Gives a window this camera in place of the computer's; its microphone stays. */
    replace(target: Window & typeof globalThis): void {
      const { mediaDevices } = target.navigator;
      if (!mediaDevices) return;
      // Bound because the browser's function needs its own object as `this`, and fetched before it
      // is overwritten below.
      const getUserMedia = mediaDevices.getUserMedia.bind(mediaDevices);
      mediaDevices.getUserMedia = async (wanted) => {
        if (!wanted?.video) return getUserMedia(wanted);
        draw();
        const stream = canvas.captureStream();
        const timer = setInterval(() => {
          // Once the window has stopped the stream's tracks, the next tick ends the drawing.
          if (stream.active) draw();
          else clearInterval(timer);
        }, FRAME_MS);
        return stream;
      };
    },
  };
}
