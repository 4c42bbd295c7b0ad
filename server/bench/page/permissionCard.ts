/*
 * Lists the permissions that have been decided, each with a switch to grant or deny it. A switch
 * goes through `phone.set`, which stores the decision and leads to `show`, where the stored
 * decisions are read again.
 */
import { element } from '#/platform/element';
import { decisions, type PermissionGroup, permissionGroups } from '#/platform/permissionGroups';

import { card, toggle } from './controls';
import { type Phone } from './phone';
import { t } from './texts';

/** What the user has allowed the app, as the phone's settings list it. */
export function permissionCard(phone: Phone) {
  const list = element('div');
  let shown = '';
  return {
    card: card('应用权限', [list], 'permissions'),
    show() {
      const known = (Object.keys(permissionGroups) as PermissionGroup[]).filter((group) =>
        decisions.get(group),
      );
      // Groups with their decisions, as in 'notificationsgranted', so that an equal text means the
      // switches already stand right.
      const next = known.map((group) => group + decisions.get(group)).join();
      // While nothing is decided, `next` equals the first `shown`; the check for child nodes lets
      // that case through once, so that the hint appears.
      if (next === shown && list.childNodes.length) return;
      shown = next;
      list.replaceChildren(
        ...known.map((group) => {
          const { box, show } = toggle(permissionGroups[group].label, (isOn) =>
            phone.set({ permissions: { [group]: isOn ? 'granted' : 'denied' } }),
          );
          show(decisions.get(group) === 'granted');
          return box;
        }),
      );
      if (!known.length)
        list.append(element('p', { className: 'hint', textContent: t('应用还没有申请过权限') }));
    },
  };
}
