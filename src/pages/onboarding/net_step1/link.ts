import { bluetooth } from '#/platform/bluetooth';
import { type BluetoothConnection } from '#/platform/types';

/** The page's line to the feeder that the user has chosen. */
export function feederLink() {
  let connection: BluetoothConnection | undefined;
  let isClosed = false;

  async function open(id: string): Promise<BluetoothConnection> {
    const opened = await bluetooth.connect(id);
    if (isClosed) {
      await opened.disconnect();
      throw new Error('the page has gone');
    }
    opened.onDisconnect(() => {
      if (connection === opened) connection = undefined;
    });
    connection = opened;
    const notifier = opened.characteristics.filter(({ canNotify }) => canNotify).at(-1);
    // Feeders expect somebody who listens; what they say is of no use here.
    if (notifier)
      await opened.onNotify(notifier, () => {}).catch((error) => console.warn('[bluetooth]', error));
    return opened;
  }

  const writable = ({ characteristics }: BluetoothConnection) => {
    const target = characteristics.filter(({ canWrite }) => canWrite).at(-1);
    if (!target) throw new Error('nothing to write to');
    return target;
  };

  return {
    /** Rejects for a device that takes no messages. */
    async open(id: string): Promise<void> {
      writable(await open(id));
    },
    /**
     * Resolves once the feeder has acknowledged it. A line that was cut meanwhile is opened anew, which can take until the
     * message is no longer wanted.
     */
    async write(id: string, message: Uint8Array, isWanted: () => boolean): Promise<void> {
      const line = connection ?? (await open(id));
      if (!isWanted()) throw new Error('the line came too late');
      await line.write(writable(line), message);
    },
    /** While it is connected, no other phone finds the feeder. */
    async close(): Promise<void> {
      isClosed = true;
      await connection?.disconnect();
    },
  };
}
