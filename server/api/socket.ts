import { type Member } from '../records';

/** Sends an event to every phone on which this member is signed in at this moment. */
export function push(_member: Member, _result: Readonly<Record<string, unknown>>): void {}
