// A browser has gestures of its own.
export {};
