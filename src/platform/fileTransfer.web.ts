import { readBlob } from './files.web';
import { type FileTransferApi } from './types';

export const fileTransfer: FileTransferApi = {
  async appendFile(form, field, { uri, name, type }) {
    form.append(field, new File([await readBlob(uri)], name, { type }));
  },
};
