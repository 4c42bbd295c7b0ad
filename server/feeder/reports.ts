import { chinaTime, type Device, eatings, foodReports, type Pet, pets } from '../records';
import { filmMeal } from '../videos';
import { membershipsOf } from './memberships';
import { type Happening } from './model';

/** Files what fell or was eaten. */
export function keepReport(device: Device, it: Happening): void {
  const created = chinaTime(it.at);
  const data = {
    device_uuid: device.uuid,
    device_member_uuid: device.data.device_member_uuid,
    weight: it.grams,
    start_time: created,
    end_time: chinaTime(it.end),
  };
  if (it.kind === 'feeding') {
    foodReports.create({ ...data, type: it.type }, { created });
    return;
  }
  const meal = eatings.create({ ...data, pet_uuid: petAt(device, it.visit), video_uuid: '' }, { created });
  if (it.isFilmed) filmMeal(meal);
}

/** The pets that the feeder serves. */
export function guestsOf(device: Device): Pet[] {
  const serving = new Set(membershipsOf(device).map((it) => it.uuid));
  return pets.all(({ data }) => serving.has(data.device_member_uuid));
}

/** They come in turn; without any, nobody knows who ate. */
function petAt(device: Device, visit: number): string {
  const guests = guestsOf(device);
  return guests[visit % guests.length]?.uuid ?? '';
}
