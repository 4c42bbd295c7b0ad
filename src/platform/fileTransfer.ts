import { type FileTransferApi } from './types';

export const fileTransfer: FileTransferApi = {
  // The phone's XMLHttpRequest reads the file itself while it sends; its fetch can't.
  appendFile: async (form, name, file) => form.append(name, file as unknown as Blob),
};
