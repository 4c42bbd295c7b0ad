import { showCustomShowModal } from '#/runtime/overlays/requests';
import { forceLaunchApp, setLaunchAppCallback } from '#/services/launchRoutine';

/** The launch as a page starts it. While the server stays out of reach, the user reads so and can try again. */
async function launchForPage(): Promise<boolean> {
  for (;;) {
    try {
      return await forceLaunchApp();
    } catch (error) {
      const { confirm } = await showCustomShowModal(true, {
        content: (error as Error).message,
        confirmText: '重试',
      });
      if (!confirm) throw error;
    }
  }
}

setLaunchAppCallback(launchForPage);
