import '#/platform/gestures';

import { registerRootComponent } from 'expo';

import App from '#/app/App';
// Keeps the app's log from its first line on.
import '#/kit/logs';

registerRootComponent(App);
