/*
 * Draws a daily window as a band on a dial where one full turn is 24 hours. Times become points
 * around the centre, and the same points place the ends of the band, the markers and the figures.
 * The drawing is done in design units and converted to screen sizes when styles are made. A
 * shadowed disc lies between two drawings, the marks beneath it and the band above.
 */
import { StyleSheet } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';

import { colors } from '#/kit/colors';
import { PivoracImage, ShadowView, Text, View } from '#/kit/elements';
import { type Pm, useResizeContext } from '#/kit/resize';
import { type PauseWindow, windowLength } from '#/records';

/** Sizes in design units. */
const FACE = 253;
const DISC = 190;
const MARKER = 23;
/**
 * A figure's box reaches 82 + 10 = 92 units from the centre along the axes, which keeps it inside
 * the disc's radius of 95.
 */
const FIGURES_RADIUS = 82;
const FIGURE = 20;

const MARKS_RADIUS = 123;
const MARK = 1.2;
/**
 * One mark for each hour: the circumference of about 772.8 divided by 24 gives a step of about
 * 32.2, of which 1.2 is drawn and 31 is gap. The dash offset of half a mark centres each one on
 * its hour.
 */
const MARK_EVERY = (2 * Math.PI * MARKS_RADIUS) / 24;

interface ClockProps extends Pick<PauseWindow, 'startTime' | 'endTime'> {
  /** Of the circle on which the window lies, in design units. */
  diameter: number;
  strokeWidth: number;
}

/** A time of day on a circle around 0, 0 that has the day's 24 hours, midnight at the top. */
function placeOf(time: string, radius: number) {
  // Needs two-digit hours, as in "07:00", because the text is cut at fixed places. An hour is a
  // twelfth of pi: "06:00" gives pi / 2, the right-hand side, and "12:00" gives pi, the bottom.
  const angle = ((Number(time.slice(0, 2)) + Number(time.slice(3)) / 60) * Math.PI) / 12;
  // Sine and cosine are swapped against the usual form so that the angle starts at the top and
  // runs clockwise; the minus is there because y grows downwards on the screen.
  return { x: radius * Math.sin(angle), y: -radius * Math.cos(angle) };
}

/** A daily window on a dial of 24 hours, with its length in the middle. */
export function Clock({ startTime, endTime, diameter, strokeWidth }: ClockProps) {
  const { pm } = useResizeContext();
  const s = createStyles(pm);
  const { hours, minutes } = windowLength({ startTime, endTime });
  // Leaves a whole stroke width around the circle, though the band itself reaches out by half of
  // one. With 220 and 20 the side is 260, enough for the face of 253 and for the markers, which
  // end at 110 + 11.5 = 121.5.
  const side = diameter + 2 * strokeWidth;
  const radius = diameter / 2;
  const [start, end] = [placeOf(startTime, radius), placeOf(endTime, radius)];
  // Twelve hours are half a turn here, and an SVG arc needs a flag to take the longer way round.
  // 22:30 to 06:10 is 460 minutes, so the flag is 0; 06:00 to 22:00 is 960, so it is 1. Without
  // it, long windows would be drawn as the wrong arc.
  const isLong = hours * 60 + minutes > 12 * 60;

  /** Centres something on a place of the dial. */
  const at = ({ x, y }: typeof start, size: number) => ({
    position: 'absolute' as const,
    left: pm(side / 2 + x - size / 2),
    top: pm(side / 2 + y - size / 2),
    width: pm(size),
    height: pm(size),
  });
  // The origin lies in the middle, so points from placeOf can be used as they are. Both drawings
  // share these settings, which keeps the band aligned with the marks.
  const drawing = {
    width: pm(side),
    height: pm(side),
    viewBox: [-side / 2, -side / 2, side, side].join(' '),
  };

  // Later children cover earlier ones, so the order matters: the markers must follow the band to
  // lie on its ends, and the lengths come last, over the disc.
  return (
    <View
      style={{ width: pm(side), height: pm(side) }}
      accessibilityRole="image"
      accessibilityLabel={`${startTime} – ${endTime}`}
    >
      <Svg {...drawing}>
        <Circle r={FACE / 2} fill="#EEF0F8" />
        <Circle
          r={MARKS_RADIUS}
          fill="none"
          stroke="#B9C0DA"
          strokeWidth={5}
          strokeDasharray={`${MARK} ${MARK_EVERY - MARK}`}
          strokeDashoffset={MARK / 2}
        />
      </Svg>
      <ShadowView
        offset={[6, 6]}
        distance={6}
        startColor="#00000010"
        containerStyle={at({ x: 0, y: 0 }, DISC)}
      >
        <View style={s.disc} />
      </ShadowView>
      <View style={StyleSheet.absoluteFill}>
        <Svg {...drawing}>
          <Path
            d={`M ${start.x} ${start.y} A ${radius} ${radius} 0 ${isLong ? 1 : 0} 1 ${end.x} ${end.y}`}
            fill="none"
            stroke="#637AFF"
            strokeWidth={strokeWidth}
          />
        </Svg>
      </View>
      {['00:00', '06:00', '12:00', '18:00'].map((time) => (
        <View key={time} style={[at(placeOf(time, FIGURES_RADIUS), FIGURE), s.centre]}>
          <Text style={s.figure}>{Number(time.slice(0, 2))}</Text>
        </View>
      ))}
      <PivoracImage src="pause-start" style={at(start, MARKER)} />
      <PivoracImage src="pause-end" style={at(end, MARKER)} />
      <View style={[at({ x: 0, y: 0 }, DISC), s.centre]}>
        <Text style={s.hours}>
          {hours}
          <Text style={s.hoursUnit}>hr</Text>
        </Text>
        <Text style={s.minutes}>{minutes}min</Text>
      </View>
    </View>
  );
}

/**
 * The disc fills its container, whose size is set where it is placed; just the radius repeats that
 * size.
 */
const createStyles = (pm: Pm) => ({
  disc: { width: '100%', height: '100%', borderRadius: pm(DISC / 2), backgroundColor: colors.card } as const,
  centre: { alignItems: 'center', justifyContent: 'center' } as const,
  figure: { color: colors.caption, fontSize: pm(11) },
  hours: { color: colors.text, fontSize: pm(50), lineHeight: pm(58), fontWeight: '500' } as const,
  hoursUnit: { fontSize: pm(26) },
  minutes: { color: colors.secondary, fontSize: pm(15), lineHeight: pm(20) },
});
