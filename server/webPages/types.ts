import { type Caller } from '../base/registry';
import { type Block } from './blocks';

export interface Visit {
  caller: Caller;
  query: Readonly<Record<string, string | undefined>>;
}

export interface WebPage {
  /** In place of the one that the page always has. */
  title?: string;
  blocks: Block[];
}
