import { NavController } from '@ionic/angular/nav-controller';

/** To the page below, or to the given one as the new root where there is none. */
export async function goBack(nav: NavController, otherwise: string): Promise<void> {
  if (!(await nav.pop())) await nav.navigateRoot(otherwise, { animationDirection: 'back' });
}
