import { type Row } from './store';

/** A record as a reply shows it. */
export interface Face<Data = Record<string, unknown>> {
  id: number;
  uuid: string;
  created: string;
  is_active: boolean;
  data: Data;
}

export function face<Data extends object, Extra extends object = object>(
  row: Row<Data>,
  joined: Extra = {} as Extra,
): Face<Omit<Data, keyof Extra> & Extra> {
  const { id, uuid, created, is_active, data } = row;
  return { id, uuid, created, is_active, data: { ...data, ...joined } };
}

/** The part of a record that those see who only meet it as a link in another one. */
export function publicFace<Data extends object, Field extends keyof Data>(
  row: Row<Data> | undefined,
  fields: readonly Field[],
): Face<Pick<Data, Field>> | null {
  if (!row) return null;
  const data = Object.fromEntries(fields.map((field) => [field, row.data[field]])) as Pick<Data, Field>;
  return { ...face(row), data };
}
