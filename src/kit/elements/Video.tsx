import { type StyleProp, View, type ViewStyle } from 'react-native';

import { type Handler } from './events';

export interface PlaybackStatus {
  isLoaded: boolean;
  isPlaying: boolean;
  positionMillis: number;
  /** Absent until the length is known. */
  durationMillis?: number;
}

/** Positions are milliseconds. Everything but `getStatusAsync` is rejected before the video has loaded. */
export interface VideoHandle {
  playAsync(): Promise<void>;
  pauseAsync(): Promise<void>;
  playFromPositionAsync(position: number): Promise<void>;
  setPositionAsync(position: number): Promise<void>;
  /** Keeps the pitch of voices. */
  setRateAsync(rate: number): Promise<void>;
  getStatusAsync(): Promise<PlaybackStatus>;
}

export interface VideoProps {
  /** An empty address shows nothing. */
  source: string;
  style?: StyleProp<ViewStyle>;
  contentFit?: 'contain' | 'cover' | 'fill';
  shouldPlay?: boolean;
  isLooping?: boolean;
  isMuted?: boolean;
  rate?: number;
  /** Milliseconds between two reports while it plays. */
  progressUpdateInterval?: number;
  onZolappPlaybackStatusUpdate?: Handler<PlaybackStatus>;
  /** The handle when the view has been made, null when it goes. */
  onRef?: (handle: VideoHandle | null) => void;
}

/** A standard clip without controls. */
export function Video({ style }: VideoProps) {
  return <View style={style} />;
}
