/*
 * Maps the paths of both editions onto one store of applications that the world holds. Reading the
 * standing and applying each use one handler for both editions. The editions differ in how they
 * are told that there is no application.
 */
import { type Call, type Services, china, international } from '../../http/paths.ts';
import { applications } from '../../world/money/applications.ts';
import { kycSettings } from '../../world/money/kyc.ts';

/** Applications to the programme that pays singers. */
export default function ({ app, share }: Services) {
  const standing = ({ user, world }: Call) => ({ success: 1, data: world.part(applications).standing(user) });
  app.post('/user/checkS2E', international, standing);
  app.post('/user/checkUserVerification', china, standing);

  // A user has at most one application here, yet the reply is a list. The filter turns a missing
  // one into an empty list.
  app.post('/getapplyksta', international, ({ user, world }) => ({
    success: 1,
    data: [world.part(applications).of(user)].filter(Boolean),
  }));
  // Without an application this gives an empty object, where /user/checkLastKstaApplication gives
  // null.
  app.post('/user/getKYCStatus', china, ({ user, world }) => ({
    success: 1,
    data: world.part(applications).of(user) ?? {},
  }));
  app.post('/user/checkLastKstaApplication', china, ({ user, world }) => ({
    success: 1,
    data: world.part(applications).of(user) ?? null,
  }));

  const apply = ({ body, user, world }: Call) => {
    world.part(applications).apply(user, body);
    return { success: 1 };
  };
  // Inserting and updating run the same handler, so telling them apart is left to the store.
  for (const path of ['/api/insertkstaapply', '/api/updateapplyksta']) app.post(path, international, apply);
  for (const path of ['/user/applyS2E', '/user/newKstaApplication', '/user/updateKstaApplication'])
    app.post(path, china, apply);

  share('countrySettings', ({ key }, { world }) => kycSettings(key, world.picture));
}
