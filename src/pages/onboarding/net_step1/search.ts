import { bluetooth } from '#/platform/bluetooth';
import { type BluetoothDevice, type Stop } from '#/platform/types';

const SEARCH_MS = 30_000;
const FEEDER = 'KSO';

interface SearchOptions {
  onFound: (feeder: BluetoothDevice) => void;
  /** Running, or waiting for Bluetooth to be switched on. */
  onPower: (isOn: boolean) => void;
  /** It has had its time, or the phone allows none. */
  onEnd: () => void;
}

/** Looks for feeders around the phone whenever Bluetooth is on, until it is stopped. */
export function searchFeeders({ onFound, onPower, onEnd }: SearchOptions): Stop {
  let round = 0;
  let stopScan: Stop = () => {};
  let timer: ReturnType<typeof setTimeout> | undefined;

  function endRound(): void {
    round += 1;
    clearTimeout(timer);
    stopScan();
    stopScan = () => {};
  }
  function finish(): void {
    endRound();
    onEnd();
  }

  const stopPower = bluetooth.onPower(async (isOn) => {
    endRound();
    const mine = round;
    onPower(isOn);
    if (!isOn) return;
    try {
      const stop = await bluetooth.scan((device) => device.name.startsWith(FEEDER) && onFound(device));
      if (mine !== round) return stop();
      stopScan = stop;
      timer = setTimeout(finish, SEARCH_MS);
    } catch (error) {
      console.warn('[bluetooth]', error);
      if (mine === round) finish();
    }
  });

  return () => {
    stopPower();
    endRound();
  };
}
