/** What most page-API functions return: the function's name and ":ok", or ":fail" and perhaps a reason. */
export interface PageApiResult {
  errMsg: string;
}

export const ok = (name: string): PageApiResult => ({ errMsg: `${name}:ok` });
