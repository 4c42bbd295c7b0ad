import { audio } from '#/platform/audio';
import { type Sound } from '#/platform/types';

/** A sound that a script holds; each context plays by itself. */
export class AudioContext {
  /** What all contexts share. Android has no mute switch that could be obeyed. */
  static readonly OPTION = { obeyMuteSwitch: true };

  src = '';
  onEnded?: () => void;
  #sound?: Sound;

  play(): void {
    this.destroy();
    this.#sound = audio.start(this.src, () => this.onEnded?.());
  }

  stop(): void {
    this.#sound?.stop();
  }

  destroy(): void {
    this.#sound?.release();
    this.#sound = undefined;
  }
}
