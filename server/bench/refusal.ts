/** An answer of the bench that is none of its faults; the server sends the code and the words. */
export class Refusal extends Error {
  constructor(
    readonly statusCode: number,
    message: string,
  ) {
    super(message);
  }
}
