import { getIsSaveLog } from './logs';

const reported = new Set<string>();

/**
 * The value of an expression over a page's state, or nothing where the data it reads are still missing
 * (an empty list for the lists of a page, whose ids begin "ViewFor").
 */
export function sandbox<T>(id: string, expression: () => T): T {
  try {
    return expression();
  } catch (error) {
    const line = `${id} ${String(error)}`;
    if (getIsSaveLog() && !reported.has(line)) {
      reported.add(line);
      console.log('表达式执行错误', line);
    }
    return (id.startsWith('ViewFor') ? [] : undefined) as T;
  }
}
