import { NativeModules } from 'react-native';

import { textOf } from '#/runtime/appOperations';

interface Printer {
  show(first: unknown, second: unknown): void;
  getBondedDevices(callback: (names: unknown) => void): void;
  print(first: unknown, second: unknown, callback: (status: unknown, message: unknown) => void): void;
}

/** Only phones with a printer of their own have it. */
export const printer = () => (NativeModules as { Printer?: Printer }).Printer;

function own(): Printer {
  const found = printer();
  if (!found) throw new Error('此手机上没有打印机');
  return found;
}

const methods: Record<string, (first: unknown, second: unknown) => Promise<object>> = {
  async show(first, second) {
    own().show(first, second);
    return { status: 'success' };
  },
  getBondedDevices: () =>
    new Promise((resolve) => own().getBondedDevices((names) => resolve({ status: 'success', names }))),
  print: (first, second) =>
    new Promise((resolve) => own().print(first, second, (status, message) => resolve({ status, message }))),
};

export async function callPackagePrinter({ method, args = [] }: { method: string; args?: unknown[] }) {
  if (!Object.hasOwn(methods, method)) return { status: 'error', message: `非法的方法: ${method}` };
  try {
    return await methods[method]!(args[0], args[1]);
  } catch (error) {
    return { status: 'error', message: `执行失败: ${textOf(error)}` };
  }
}
