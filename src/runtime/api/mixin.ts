/** A class whose instances share the members of all sources; each instance may replace one for itself. */
export function mixin<Members extends object>(...sources: Partial<Members>[]): new () => Members {
  class Base {}
  Object.assign(Base.prototype, ...sources);
  return Base as new () => Members;
}
