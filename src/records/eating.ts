import { type ServerRecord } from './record';
import { type Video } from './video';

/** One visit of a pet to the bowl. */
export interface EatingData {
  start_time: string;
  end_time: string;
  /** Grams. */
  weight: number;
  /** The pet that ate; empty for a stranger. */
  pet_uuid: string;
  pet_uuid__toone: ServerRecord<{ name: string; image: string }> | null;
  /** The meal's highlight, once that is ready; else empty. */
  video_uuid: string;
  video_uuid__toone: Video | null;
}
export type Eating = ServerRecord<EatingData>;

/** What was eaten ("eat"), or fell: by the feeder's button, from the app, by the plan, from the buffet. */
export interface FeedingLogEntry {
  created: string;
  type: 'eat' | '1' | '2' | '3' | '4';
  /** Grams. */
  weight: number;
  /** The meal's highlight, once that is ready. */
  video_uuid?: string;
  poster?: string;
  /** Seconds. */
  duration?: number;
}
