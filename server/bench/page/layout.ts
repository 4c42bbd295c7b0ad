const WIDTH = 360;
/** In a low window the screen gets shorter first, then the phone smaller. */
const LENGTH = { least: 640, most: 800 };
/** The phone's frame with its keys, and what stays free above and below. */
const FRAME = 54;
const MARGIN = 24;

/** In a window of a phone's size the app has it all. */
export const fillsWindow = () => matchMedia('(max-width: 480px), (max-height: 480px)').matches;

/** Gives the screen its size, and the phone around it the largest that its stage has room for. */
export function layOut(
  stage: HTMLElement,
  phone: HTMLElement,
  screen: HTMLElement,
  isLandscape: boolean,
): void {
  const isFilling = fillsWindow();
  document.body.classList.toggle('is-phone', isFilling);
  phone.classList.toggle('landscape', isLandscape);

  const length = Math.min(LENGTH.most, Math.max(LENGTH.least, innerHeight - MARGIN - FRAME));
  let [width, height] = isLandscape ? [length, WIDTH] : [WIDTH, length];
  let turn = '';
  if (isFilling) {
    [width, height] = [innerWidth, innerHeight];
    if (isLandscape && width < height) {
      turn = `translateX(${width}px) rotate(90deg)`;
      [width, height] = [height, width];
    }
  }
  Object.assign(screen.style, { width: `${width}px`, height: `${height}px`, transform: turn });

  const scale = isFilling
    ? 1
    : Math.min(1, stage.clientWidth / phone.offsetWidth, (stage.clientHeight - MARGIN) / phone.offsetHeight);
  phone.style.transform = scale < 1 ? `scale(${scale})` : '';
}
