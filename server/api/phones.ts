import { forAnyone, type Kind, type Values } from '../base/registry';
import { type Phone } from './installations';

/** An operation that deals with the phone itself: its installation, its token, its query. */
export const forPhones = <Kinds extends Readonly<Record<string, Kind<unknown>>>>(
  kinds: Kinds,
  run: (args: Values<Kinds>, phone: Phone) => unknown,
) => forAnyone(kinds, (args, caller) => run(args, caller as Phone));
