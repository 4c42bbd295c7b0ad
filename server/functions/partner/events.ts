/*
 * Lists the events for partner shops, lets a shop join one, and sums up what its participations
 * have brought. Joining creates a participation, and resultOf later combines that row with its
 * event, the orders within the event and the profit entries credited to it. Nothing of the result
 * is stored, so the figures follow the orders and entries as they stand.
 */
import { forAnyone, type Functions, listArguments, oneOf, Refusal, text } from '../../base/registry';
import { isOf } from '../../partners/earnings';
import { ordersWithin } from '../../partners/stock';
import {
  chinaTime,
  face,
  listAnswer,
  partnerEvents,
  type Participation,
  participations,
  profitEntries,
  type ServiceAgency,
} from '../../records';
import { forStaff } from './staff';

/** What has come of taking part in an event. */
function resultOf(agency: ServiceAgency, participation: Participation) {
  // The assertion holds as long as events with participations stay on record, since join looks the
  // event up before it creates the row.
  const event = partnerEvents.get(participation.data.pshop_event_uuid)!;
  const { pieces, active } = ordersWithin(agency, event);
  // Entries count by the event they were credited for, not by their date. A bonus of 1000 at a
  // rate of 30 % adds 300 here.
  const earned = profitEntries.all((it) => isOf(agency)(it) && it.hidden.pshop_event_uuid === event.uuid);
  return face(participation, {
    pshop_event_uuid__toone: face(event),
    benifit: earned.reduce((sum, { data }) => sum + data.amount, 0),
    device_quantity: pieces,
    active_device_quantity: active.length,
  });
}

/**
 * Compares text, which works because both sides have the same fixed-width form, from year down to
 * milliseconds.
 */
const isOver = ({ data }: { data: { end_date: string } }) => data.end_date < chinaTime();

export const eventFunctions = {
  'pshop_event.list': forAnyone(listArguments, (args) =>
    listAnswer(
      partnerEvents.all().map((event) => face(event)),
      args,
      { filters: ['uuid', 'data__in_banner'] },
    ),
  ),

  'pshop_event.join': forStaff(null, { pshop_event_uuid: text }, ({ pshop_event_uuid }, { agency }) => {
    const event = partnerEvents.get(pshop_event_uuid);
    if (!event) throw new Refusal('活动不存在');
    if (isOver(event)) throw new Refusal('活动已结束');
    // Keeps one participation per shop and event; a second one would count the same earnings twice
    // in the summary.
    if (participations.find((it) => isOf(agency)(it) && it.data.pshop_event_uuid === event.uuid))
      throw new Refusal('您已参与该活动');
    participations.create({ service_agency_uuid: agency.uuid, pshop_event_uuid: event.uuid });
  }),

  'pshop_event.get_summary': forStaff(null, { state: oneOf('doing', 'done') }, ({ state }, { agency }) => {
    const results = participations.all(isOf(agency)).map((it) => resultOf(agency, it));
    // The limit of 0 keeps all rows, which the sums below need.
    const { objects } = listAnswer(
      results.filter(({ data }) => isOver(data.pshop_event_uuid__toone) === (state === 'done')),
      { limit: 0 },
      { filters: [] },
    );
    return {
      objects,
      aggs: {
        sum__benifit: objects.reduce((sum, { data }) => sum + data.benifit, 0),
        // An order counts once, also when events overlap.
        sum__device_quantity: ordersWithin(agency, ...objects.map(({ data }) => data.pshop_event_uuid__toone))
          .pieces,
      },
    };
  }),
} satisfies Functions;
