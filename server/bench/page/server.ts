import { t } from './texts';

/** A control of the bench, called as a test would call it. Rejects with the server's words. */
export async function call<Answer>(path: string, body: object = {}): Promise<Answer> {
  const response = await fetch(`/bench/${path}`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(body),
  }).catch(() => {
    throw new Error('本地服务器没有运行');
  });
  const answer = (await response.json()) as Answer & { message?: string };
  if (!response.ok) throw new Error(answer.message);
  return answer;
}

/** Says it at the foot of the page, in the language of the phone. */
export function notice(source: string, ...values: unknown[]): void {
  const place = document.getElementById('notice')!;
  const text = t(source, ...values);
  place.textContent = text;
  setTimeout(() => {
    if (place.textContent === text) place.textContent = '';
  }, 5000);
}

/** For a button's press: what goes wrong is said, not lost. */
export const tried = (work: () => unknown) => async () => {
  try {
    await work();
  } catch (error) {
    notice((error as Error).message);
  }
};
