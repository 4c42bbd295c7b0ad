/** What a feeder's camera sees: its room, its bowl, and who comes to eat. */
import { at, CREAM, type Eyes, ellipse, KIBBLE, line, mirrored, PINK, rect, shape, YELLOW } from './drawing';
import { type Animal } from './pets';

/** The picture is 960 × 720; a wide one of 1280 × 720 begins 160 further left. */
export const SCENE_WIDTH = 960;
export const SCENE_HEIGHT = 720;
export const WIDE_MARGIN = 160;

type RoomName = 'living' | 'study' | 'grandma';

const ROOMS: Record<string, RoomName | undefined> = { KSO01A0002: 'study', KSO01A0003: 'grandma' };
/** Where a feeder stands, by its own id. */
export const roomOf = (deviceId: string): RoomName => ROOMS[deviceId] ?? 'living';

/** Whether the lamps are off at this China time. */
export function isDark(time: string): boolean {
  const hour = Number(time.slice(11, 13));
  return hour >= 21 || hour < 6;
}

export interface Guest {
  animal: Animal;
  /** Middle of its head, across the picture. */
  x: number;
  /** From 0, at the wall, to 1, at the bowl. */
  near: number;
  /** From 0, sitting upright, to 1, its nose in the bowl. */
  bow?: number;
  /** Walks by, seen from the side: -1 to the left, 1 to the right; fractions while it turns. */
  turn?: number;
  /** Steps made so far, for the legs. */
  steps?: number;
  /** Swings the tail, in full swings. */
  wag?: number;
  eyes?: Eyes;
  /** Lays its head on one side, in degrees. */
  tilt?: number;
}

export interface Scene {
  room: RoomName;
  /** Food in the bowl, from 0 to 1; absent when somebody has taken the bowl out. */
  bowl?: number;
  guests?: readonly Guest[];
  /** Where a ball of wool lies. */
  ball?: number;
  /** How far a falling portion has come, from 0 to 1. */
  falling?: number;
  /** The lamp is off: the camera sees in grey. */
  isNight?: boolean;
}

const mix = (from: number, to: number, share: number) => from + (to - from) * share;
const wave = (turns: number) => Math.sin(turns * 2 * Math.PI);

const FLOOR = 495;
const BOWL = { x: 480, y: 622, rx: 172, ry: 40 };

const room = (wall: string, floor: string, furniture: string) =>
  rect(-160, 0, 1280, FLOOR, wall) +
  rect(-160, FLOOR - 18, 1280, 18, '#FFFFFF88') +
  rect(-160, FLOOR, 1280, 225, floor) +
  furniture;

const plant = (pot: string) =>
  rect(-45, -90, 90, 90, pot, 12) +
  ['M0-88Q-92-160-64-270Q6-212 0-88', 'M0-88Q92-176 74-300Q-12-230 0-88', 'M0-88Q-20-220 8-330Q44-210 0-88']
    .map((d) => shape(d, '#7DBB8A'))
    .join('');
const armchair = rect(30, 0, 260, 270, '#FF9F5A', 50) + rect(0, 150, 320, 135, '#E88845', 36);
const frame = (width: number, height: number, picture: string) =>
  rect(0, 0, width, height, '#FFFFFF', 6) + rect(10, 10, width - 20, height - 20, picture, 3);

const rooms: Record<RoomName, string> = {
  living: room(
    '#FBF3DF',
    '#E3BF8E',
    rect(90, 66, 270, 290, '#FFFFFF', 12) +
      rect(106, 82, 113, 258, '#CFE6F7') +
      rect(231, 82, 113, 258, '#CFE6F7') +
      ellipse(300, 130, 24, 24, YELLOW) +
      at(-84, FLOOR + 12, 1, plant('#FFFFFF')) +
      at(470, 96, 1, frame(92, 112, '#F7C9D3') + ellipse(46, 60, 20, 18, '#FFFFFF')) +
      rect(630, 290, 470, 200, '#8FB8E8', 40) +
      rect(600, 380, 530, 135, '#7AA5D8', 34) +
      ellipse(742, 356, 54, 46, YELLOW) +
      ellipse(480, 640, 430, 80, '#F4DDB6'),
  ),
  study: room(
    '#E7EDE4',
    '#C9A27A',
    rect(-60, 60, 330, 440, '#C98F5A', 8) +
      [82, 218, 354]
        .map(
          (y, row) =>
            rect(-40, y, 290, 118, '#9E6B3D') +
            ['#8FB8E8', YELLOW, PINK, CREAM, '#FF9F5A', '#7DBB8A']
              .map((colour, index) =>
                rect(
                  -26 + index * 44 + (row % 2) * 10,
                  y + 24 + (index % 3) * 10,
                  30,
                  94 - (index % 3) * 10,
                  colour,
                  3,
                ),
              )
              .join(''),
        )
        .join('') +
      at(400, 90, 1, frame(150, 110, '#CFE6F7') + shape('M10 100L56 50L88 82L108 62L140 100Z', '#7DBB8A')) +
      at(660, 240, 1, armchair) +
      at(1050, FLOOR + 12, 1.1, plant('#E8E8E8')) +
      ellipse(480, 640, 430, 80, '#DDBB95'),
  ),
  grandma: room(
    '#F7E4DA',
    '#B98A66',
    at(150, FLOOR + 16, 1.15, plant('#FFFFFF')) +
      at(
        380,
        84,
        1,
        frame(130, 104, CREAM) +
          shape('M65 78C31 56 37 30 53 30Q63 30 65 42Q67 30 77 30C93 30 99 56 65 78Z', PINK),
      ) +
      at(620, 236, 1.05, armchair) +
      rect(-140, 300, 190, 22, '#9E6B3D', 6) +
      rect(-120, 322, 16, 186, '#9E6B3D') +
      rect(14, 322, 16, 186, '#9E6B3D') +
      rect(-80, 236, 60, 64, '#8FB8E8', 10) +
      ellipse(480, 640, 430, 80, '#D9A98A'),
  ),
};

/** Places of the kibbles, those that are eaten last first. */
const kibbles = Array.from({ length: 64 }, (_, index) => {
  const distance = Math.sqrt((index + 0.5) / 64);
  const angle = index * 2.39996;
  return {
    x: BOWL.x + Math.cos(angle) * distance * 138,
    y: BOWL.y + 6 + Math.sin(angle) * distance * 24 - (1 - distance) * 16,
    tone: index % 3,
  };
});

function food(amount: number): string {
  return kibbles
    .slice(0, Math.round(amount * kibbles.length))
    .sort((one, other) => one.y - other.y)
    .map(({ x, y, tone }) =>
      ellipse(Math.round(x), Math.round(y), 19, 13, [KIBBLE, '#B57E4A', '#95612F'][tone]!),
    )
    .join('');
}

const bowlInside =
  ellipse(BOWL.x, 662, 196, 52, '#00000014') +
  ellipse(BOWL.x, BOWL.y, BOWL.rx, BOWL.ry, '#E5B93C') +
  ellipse(BOWL.x, BOWL.y + 4, BOWL.rx - 16, BOWL.ry - 9, '#C9992A');
const bowlFront =
  `<path d="M${BOWL.x - BOWL.rx} ${BOWL.y}A${BOWL.rx} ${BOWL.ry} 0 0 0 ${BOWL.x + BOWL.rx} ${BOWL.y}L${BOWL.x + 140} 720H${BOWL.x - 140}Z" fill="${YELLOW}"/>` +
  `<path d="M${BOWL.x - BOWL.rx} ${BOWL.y}A${BOWL.rx} ${BOWL.ry} 0 0 0 ${BOWL.x + BOWL.rx} ${BOWL.y}" fill="none" stroke="#F2C03D" stroke-width="12" stroke-linecap="round"/>`;

const place = ({ near }: Guest) => ({
  scale: mix(0.62, 1.5, near),
  // Who comes closer than the bowl stands below the picture.
  floor: near > 1 ? mix(612, 820, near - 1) : mix(525, 612, near),
});

/** Its head at 0, 0, the floor 205 below; it walks to the right. */
function sideBody({ coat, stripes, tail }: Animal, steps: number, wag: number): string {
  const leg = (x: number, shift: number, dark: boolean) =>
    line(`M${x} 130L${Math.round(x + wave(steps + shift) * 26)} 194`, 30, coat) +
    (dark ? line(`M${x} 130L${Math.round(x + wave(steps + shift) * 26)} 194`, 30, '#00000018') : '');
  return (
    (tail === 'long'
      ? line(`M-232 92Q-296 ${60 + wag * 14} ${-286 + wag * 10} ${-16 + wag * 10}`, 24, coat)
      : line(`M-226 84Q-262 ${54 + wag * 20} ${-266 + wag * 16} 20`, 26, coat)) +
    leg(-196, 0.5, true) +
    leg(-30, 0, true) +
    shape('M-246 110Q-246 44-150 50Q-60 30 0 30Q34 70 14 118Q-10 164-120 158Q-246 172-246 110Z', coat) +
    (stripes ? line('M-188 52l8 34M-148 52l6 34M-108 50l6 32', 11, stripes) : '') +
    leg(-216, 0, false) +
    leg(-50, 0.5, false)
  );
}

function frontBody({ coat, stripes, tail }: Animal, bow: number, wag: number, isTurning: boolean): string {
  const top = Math.round(mix(42, 66, bow));
  const half = Math.round(mix(90, 112, bow));
  const tailEnd =
    tail === 'long'
      ? line(`M70 184Q${144 + wag * 8} 186 ${134 + wag * 18} ${120 - wag * 6}`, 24, coat)
      : line(`M76 150Q112 130 ${116 + wag * 14} ${98 - Math.abs(wag) * 6}`, 24, coat);
  const body = `M${-half} 205Q${-half - 10} ${top + 14} 0 ${top}T${half} 205Z`;
  return (
    (isTurning ? '' : tailEnd) +
    shape(body, coat) +
    // A bent back lies in the shadow of the feeder, or the head would be lost before it.
    shape(body, '#000', `opacity="${(0.03 + bow * 0.1).toFixed(3)}"`) +
    (stripes && bow > 0.3
      ? line(`M0 ${top + 8}v24M-30 ${top + 12}l6 22M30 ${top + 12}l-6 22`, 9, stripes)
      : '') +
    ellipse(0, 164, 39, 50, '#FFF', `opacity="${(0.5 * (1 - bow)).toFixed(3)}"`) +
    mirrored(ellipse(34, 198, 30, 15, coat) + line('M26 192v9M40 192v9', 4, '#00000022'))
  );
}

function draw(guest: Guest): { body: string; head: string } {
  const { animal, x, bow = 0, turn = 0, steps = 0, wag = 0, eyes, tilt } = guest;
  const { scale, floor } = place(guest);
  const swing = wave(wag);
  const width = Math.abs(turn);
  const shadow = ellipse(-100 * turn, 204, mix(110, 170, width), 16, '#00000014');
  const front = width < 1 ? at(0, 0, [1 - width * 0.5, 1], frontBody(animal, bow, swing, width > 0)) : '';
  const side = width > 0 ? at(0, 0, [turn, 1], sideBody(animal, steps, swing)) : '';
  const bounce = width * Math.abs(wave(steps)) * 6;
  return {
    body: at(x, floor - 205 * scale, scale, shadow + (width < 0.5 ? side + front : front + side)),
    head: at(
      x + turn * 22 * scale,
      floor - 205 * scale + (bow * 176 - bounce) * scale,
      scale * mix(1, 1.1, bow),
      animal.head(eyes),
      tilt,
    ),
  };
}

const wool = (x: number) =>
  at(
    x,
    600,
    1,
    ellipse(0, 34, 40, 8, '#00000014') +
      ellipse(0, 0, 36, 36, PINK) +
      line('M-24-16Q0-2 26-14M-32 4Q0 18 32 4M-14-30Q-2 0-16 30', 5, '#E58598'),
    x * 1.6,
  );

/** A portion on its way from the outlet above the lens. */
const portion = (share: number) =>
  Array.from({ length: 14 }, (_, index) => {
    const y = -60 - index * 46 + share * 1300;
    return y < 620
      ? ellipse(480 + ((index * 37) % 90) - 45, Math.round(y), 19, 13, index % 2 ? KIBBLE : '#B57E4A')
      : '';
  }).join('');

/** A grey picture that its own lamp lights: bright in the middle, dark at the edges. */
function atNight(drawing: string): string {
  const grey = drawing.replace(/#([0-9a-f]{2})([0-9a-f]{2})([0-9a-f]{2})/gi, (_, ...parts: string[]) => {
    const [red = 0, green = 0, blue = 0] = parts.slice(0, 3).map((part) => parseInt(part, 16) / 255);
    const light = Math.round(10 + 235 * (red * 0.3 + green * 0.59 + blue * 0.11) ** 1.9);
    return `#${light.toString(16).padStart(2, '0').repeat(3)}`;
  });
  return (
    grey +
    `<radialGradient id="lamp" gradientUnits="userSpaceOnUse" cx="480" cy="440" r="760">` +
    `<stop offset=".2" stop-opacity=".08"/><stop offset="1" stop-opacity=".88"/></radialGradient>` +
    rect(-160, 0, 1280, 720, 'url(#lamp)')
  );
}

/** The camera's picture as a piece of SVG. */
export function sceneView({ room, bowl, guests = [], ball, falling, isNight }: Scene): string {
  const drawn = [...guests]
    .sort((one, other) => one.near - other.near)
    .map((guest) => ({ ...draw(guest), isEating: (guest.bow ?? 0) > 0.05 }));
  const view =
    rooms[room] +
    drawn.map(({ body, head, isEating }) => body + (isEating ? '' : head)).join('') +
    (ball === undefined ? '' : wool(ball)) +
    (bowl === undefined ? '' : bowlInside + food(bowl)) +
    drawn.map(({ head, isEating }) => (isEating ? head : '')).join('') +
    (bowl === undefined ? '' : bowlFront) +
    (falling === undefined ? '' : portion(falling));
  return isNight ? atNight(view) : view;
}
