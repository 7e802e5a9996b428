/*
 * Joins the routes of the app's areas into the one list that the router gets. Each area keeps its
 * paths in a file of its own, so a new page belongs there, and only a new area needs an import and
 * a line here.
 */
import { Routes } from '@angular/router';
import { bookingRoutes } from './booking/booking.routes';
import { chatRoutes } from './chat/chat.routes';
import { checkInRoutes } from './check-in/check-in.routes';
import { giftsRoutes } from './gifts/gifts.routes';
import { guildRoutes } from './guild/guild.routes';
import { homeRoutes } from './home/home.routes';
import { infoRoutes } from './info/info.routes';
import { levelsRoutes } from './levels/levels.routes';
import { liveRoutes } from './live/live.routes';
import { partyRoutes } from './party/party.routes';
import { peopleRoutes } from './people/people.routes';
import { svipRoutes } from './levels/svip/svip.routes';
import { profileRoutes } from './profile/profile.routes';
import { marketRoutes } from './market/market.routes';
import { resultsRoutes } from './results/results.routes';
import { membershipRoutes } from './membership/membership.routes';
import { shellRoutes, unknownRoute } from './shell/shell.routes';
import { tabRoutes } from './shell/tabs/tabs.routes';
import { updateRoutes } from './shell/update/update.routes';
import { signInRoutes } from './sign-in/sign-in.routes';
import { singAndEarnRoutes } from './sing-and-earn/sing-and-earn.routes';
import { songsRoutes } from './songs/songs.routes';
import { supportRoutes } from './support/support.routes';
import { walletRoutes } from './wallet/wallet.routes';
import { topUpRoutes } from './top-up/top-up.routes';

/**
 * The router takes the first route that fits, so the order decides when two areas claim the same
 * path: the one further up wins. unknownRoute has to stay last, or it could catch addresses that
 * belong to areas behind it.
 */
export const routes: Routes = [
  ...shellRoutes,
  ...signInRoutes,
  ...checkInRoutes,
  ...bookingRoutes,
  ...chatRoutes,
  ...tabRoutes,
  ...updateRoutes,
  ...giftsRoutes,
  ...guildRoutes,
  ...homeRoutes,
  ...infoRoutes,
  ...levelsRoutes,
  ...liveRoutes,
  ...partyRoutes,
  ...peopleRoutes,
  ...profileRoutes,
  ...marketRoutes,
  ...resultsRoutes,
  ...membershipRoutes,
  ...singAndEarnRoutes,
  ...songsRoutes,
  ...supportRoutes,
  ...svipRoutes,
  ...walletRoutes,
  ...topUpRoutes,
  ...unknownRoute,
];
