import { getDocumentAsync } from 'expo-document-picker';

import { type DocumentPickerApi } from './types';

export const documentPicker: DocumentPickerApi = {
  async pick({ types, multiple }) {
    const { assets } = await getDocumentAsync({ type: types, multiple });
    return (assets ?? []).map(({ uri, name }) => ({ uri, name }));
  },
};
