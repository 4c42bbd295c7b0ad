import { BrokenRequest } from '../base/brokenRequest';
import { Refusal } from '../base/registry';

/** What the server refuses is answered with the reason. */
export function refused<Result>(work: () => Result): Result {
  try {
    return work();
  } catch (error) {
    throw error instanceof Refusal ? new BrokenRequest(409, error.message) : error;
  }
}
