import { collection, type Row } from '../collection';

/** Food that fell, by what made it fall: button, app, plan, buffet. */
export type FoodReport = Row<{
  device_uuid: string;
  device_member_uuid: string;
  type: '1' | '2' | '3' | '4';
  weight: number;
  start_time: string;
  end_time: string;
}>;

/** One visit of a pet to the bowl. */
export type Eating = Row<{
  device_uuid: string;
  device_member_uuid: string;
  weight: number;
  start_time: string;
  end_time: string;
  pet_uuid: string;
  video_uuid: string;
}>;

export const foodReports = collection<FoodReport>('food_report');
export const eatings = collection<Eating>('eating');
