/** What comes back when something was refused, or could not be asked. The user reads `message`. */
export interface Refusal {
  status: 'error';
  message?: string;
  /** Technical text of a request that never got an answer; a refusal of the server has none. */
  error?: string;
}

/** A server's reply. Its result can be read once a refusal has been ruled out. */
export type Reply<Result = unknown> = Refusal | ({ status?: 'success'; message?: string } & Result);

/** Whether the answer got lost, or the request: nobody knows whether it has worked. */
export const isUnanswered = (reply: Reply): boolean => reply.status === 'error' && Boolean(reply.error);
