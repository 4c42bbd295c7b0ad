import { type AppConfig, type DeviceItem, type Member, type UserMessages } from '#/records';
import { type StoreAction } from '#/runtime/store';

export interface State {
  deviceItems: DeviceItem[];
  /** Nobody is signed in while there is none. */
  siteuser_id: number | null;
  member: Member | null;
  messageInfo: UserMessages | null;
  systemConfig: AppConfig | null;
  /** The server has told whose devices to show. */
  ready: boolean;
  /** It has refused to, and the user has been told why. */
  isRefused: boolean;
  /** False shows the offline view. */
  netConnectFlag: boolean;
  showGuide: boolean;
  /** Slide of the guide that is in view. */
  step: number;
  displayMode: 'preview' | 'edit';
  /** The cards chosen in edit mode; the list may have been loaded anew since. */
  selectItems: DeviceItem[];
  namePop: boolean;
  /** The device that is being renamed. */
  currentItem: DeviceItem | null;
  formData: { name: string };
}
export type Action = StoreAction<State>;

/** What depends on the user, as it is while nobody is signed in. */
export const nobody = () =>
  ({
    deviceItems: [],
    siteuser_id: null,
    member: null,
    messageInfo: null,
    isRefused: false,
    displayMode: 'preview',
    selectItems: [],
  }) satisfies Partial<State>;

export const onCreateState = (): State => ({
  ...nobody(),
  systemConfig: null,
  ready: false,
  netConnectFlag: true,
  showGuide: false,
  step: 0,
  namePop: false,
  currentItem: null,
  formData: { name: '' },
});

/** The chosen cards that are still in the list, in the order in which they were chosen. */
export const selectedItems = ({ deviceItems, selectItems }: State): DeviceItem[] =>
  selectItems.flatMap(({ id }) => deviceItems.filter((item) => item.id === id));
