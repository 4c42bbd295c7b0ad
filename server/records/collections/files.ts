import { collection, type Row } from '../collection';

/** A file that somebody uploaded; `key` is where the picture host serves it. */
export type StoredFile = Row<{ key: string; name: string; size: number; mimeType: string }>;

export const storedFiles = collection<StoredFile>('stored_file');
