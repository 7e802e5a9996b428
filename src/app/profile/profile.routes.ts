/*
 * Lists the routes of the profile pages, each of which loads its code through an import that runs
 * only on demand. What twin returns is spread into the flat list.
 */
import { Routes } from '@angular/router';
import { notByAddress } from '../core/navigation/not-by-address';
import { twin } from '../core/navigation/twin';

export const profileRoutes: Routes = [
  ...twin('chat-profile', () => import('./chat-profile/chat-profile.page').then((m) => m.ChatProfilePage)),
  ...twin('personal-videos', () =>
    import('./personal-videos/personal-videos.page').then((m) => m.PersonalVideosPage),
  ),
  ...twin('profile-info', () => import('./profile-info/profile-info.page').then((m) => m.ProfileInfoPage)),
  ...twin('profile-edit', () => import('./profile-edit/profile-edit.page').then((m) => m.ProfileEditPage)),
  ...twin('qrcode', () => import('./qrcode/qrcode.page').then((m) => m.QrcodePage)).map(
    notByAddress('userDetail'),
  ),
  notByAddress('imgpath')({
    path: 'china-picture',
    // The imgpath named above is also the name of this page's input.
    loadComponent: () => import('./picture/picture.page').then((m) => m.ChinaPicturePage),
  }),
];
