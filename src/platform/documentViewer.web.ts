import { opener } from './opener.web';
import { type DocumentViewerApi } from './types';

export const documentViewer: DocumentViewerApi = { open: opener.openBrowser };
