/*
 * Shows a sheet with two sources and turns the guest's tap into a value, or into a rejection.
 */
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import type { PhotoPrompt } from './camera';

/** Asks where the photo comes from; rejects when the guest cancels. */
export async function askSource(prompt: PhotoPrompt): Promise<'camera' | 'library'> {
  const sheet = await new ActionSheetController().create({
    header: prompt.header,
    buttons: [
      { text: prompt.camera, data: 'camera' },
      { text: prompt.library, data: 'library' },
      { text: prompt.cancel, role: 'cancel' },
    ],
  });
  await sheet.present();
  // Resolves as the sheet starts to leave. The cancel button carries no `data`, so it ends in the
  // error below.
  const { data } = await sheet.onWillDismiss<'camera' | 'library'>();
  if (!data) throw new Error('No photo was chosen.');
  return data;
}
