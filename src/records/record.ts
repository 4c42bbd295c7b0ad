/** What stands in a record whose picture nobody has chosen. */
export const NO_PICTURE = 'blank.png';

/** A record as the server sends it. Times are China time without a zone letter, with milliseconds. */
export interface ServerRecord<Data> {
  id: number;
  /** Names the record in page links and arguments; can't be guessed. */
  uuid: string;
  created: string;
  data: Data;
}
