import { loginByToken } from './accountChange';
import { clearStorage } from './api/storage';
import { shareToWechat } from './api/share';
import { appOperations, type AppUserReply, callOperation, getAppUser } from './appOperations';

/** Services that only the app has, not the same page in a browser or a mini program. All can be called by name. */
export function createBridge(page: { navigateBack(): void }) {
  const operations = {
    echo: async <T>(value: T) => value,
    share: shareToWechat,
    login: loginByToken,
    async clearStorage() {
      void clearStorage();
    },
    async navigateBack() {
      page.navigateBack();
    },
    getAppUser: () => getAppUser(),
    ...appOperations,
  };

  async function call(name: 'getAppUser'): Promise<AppUserReply>;
  async function call(name: string, values?: object): Promise<unknown>;
  async function call(name: string, values: object = {}): Promise<unknown> {
    return callOperation(operations, name, values);
  }

  return { ...operations, call };
}
export type Bridge = ReturnType<typeof createBridge>;
