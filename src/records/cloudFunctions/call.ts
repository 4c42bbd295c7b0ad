/** A cloud function: what it takes, and what it returns when it has worked. */
export interface Call<Takes = None, Returns = unknown> {
  takes: Takes;
  returns: Returns;
}

export type None = Record<never, never>;

/** What is handed to such a function; nothing need be when all of it may be missing. */
export type Arguments<Takes, Given> = None extends Takes
  ? [kwargs?: Given & Known<Takes, Given>]
  : [kwargs: Given & Known<Takes, Given>];

/**
 * Refuses fields that `Shape` does not have, at any depth. By itself the compiler lets those pass that come in a
 * variable, or beside a spread.
 */
type Known<Shape, Given> = {
  [Key in keyof Given]: [Field<Shape, Key>] extends [never] ? never : Known<Field<Shape, Key>, Given[Key]>;
};
type Field<Shape, Key> = Shape extends readonly (infer Item)[]
  ? Item
  : Key extends keyof Shape
    ? Shape[Key]
    : never;
