/** Tells the user that this phone lacks what a call needs: an app that is not installed, a service that the build leaves out. */
export const absent = (what: string) => async (): Promise<never> => {
  throw new Error(`此手机上没有${what}`);
};
