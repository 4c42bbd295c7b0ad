/*
 * Answers two platform lookups that need no account: the translations of a language, empty if
 * there are none, and the conversion of a position by toGcj02.
 */
import { BadArgument, type Group, list, text } from '../../base/registry';
import { forPhones } from '../phones';
import { toGcj02 } from '../gcj02';
import { translationsFor } from '../translations';

export const platform: Group = {
  'get/ctransitem/get_ctransitem_data': forPhones({ lang: text }, ({ lang }) => ({
    ctrans_data: translationsFor(lang) ?? {},
  })),

  'post/ptools_lbs/translate': forPhones({ locations: list }, ({ locations: [latitude, longitude] }) => {
    // A list with fewer than two items leaves a value undefined and is refused here.
    if (typeof latitude !== 'number' || typeof longitude !== 'number') throw new BadArgument(['locations']);
    return { object: toGcj02(latitude, longitude) };
  }),
};
