/** Says that this phone lacks what a call needs: an app that is not installed, a service that the build leaves out. */
export const absent = (what: string) => async (): Promise<never> => {
  throw new Error(`${what} is not available on this phone.`);
};
