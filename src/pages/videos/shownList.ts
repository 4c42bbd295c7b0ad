import { type Video } from '#/records';
import { type PageContext } from '#/runtime/context';

/** Where a page leaves the list that it shows, by the name that it gives the player. */
const places = { tabbar: 'video-list-tabbar-page', part: 'video-list-page' };
export type ListName = keyof typeof places;

/** The player changes these very records, so that the page shows the change when it is seen again. */
export function leaveList<S>(context: PageContext<S>, name: ListName, videos: Video[]): void {
  context.setGlobalLocals(places[name], videos);
}

/** The list of the page that opened the player; empty when it left none. */
export const openersList = <S>(context: PageContext<S>) =>
  (context.getGlobalLocals(places[context.query.type as ListName]) as Video[] | undefined) ?? [];
