// The players of the browser expect what this lays down, and none of them asks for it.
import 'expo-modules-core';
import '#/platform/gestures';

import { registerRootComponent } from 'expo';

import App from '#/app/App';
// Keeps the app's log from its first line on.
import '#/kit/logs';

registerRootComponent(App);
