/*
 * Takes applications to the guild and acts as the file host for the singers' videos. An upload
 * needs the token from /videoaccesstoken and answers with the path under which the video was
 * stored. That path goes into the request for a link, and opening the link returns the bytes.
 * Applications are kept by person and videos by path, in two maps that the world holds.
 */
import { Refusal, Reply } from '../../http/answer.ts';
import type { Services } from '../../http/paths.ts';
import type { Person } from '../../world/people/people.ts';

interface GuildApplication {
  no: number;
  status: 'Pending';
  remark: string;
  video_link?: string;
}

const applied = () => new Map<Person, GuildApplication>();
const videos = () => new Map<string, Buffer>();
const token = 'one-video';

const textsOf = (terms: string, description: string) => ({
  tnc_ksta: `<p>${terms}</p>`,
  tnc_kstar: `<p>${terms}</p>`,
  desc_kstar: `<p>${description}</p>`,
});
const texts = textsOf(
  'Sing well, and treat the others kindly.',
  'Our best singers share one guild, and its stage.',
);
const chinaTexts = textsOf('用心唱歌，善待他人。', '最优秀的歌手同属一个公会，共享一个舞台。');

/** The guild of the best singers, and the host that keeps their videos. */
export default function ({ app, files, fill, share }: Services) {
  fill(({ world }) => world.tree.set('ksta', texts));
  share('countrySettings', ({ key }) => ({ ksta: key === 'china' ? chinaTexts : texts }));

  app.post('/getapplyguild', ({ user, world }) => ({ success: 1, data: world.part(applied).get(user) }));
  app.post('/userupdateapplguild', ({ body, user, world }) => {
    const all = world.part(applied);
    // Applying again replaces the person's earlier entry and puts the status back to Pending.
    all.set(user, { no: all.size + 1, status: 'Pending', remark: '', video_link: body.video_link });
    return { success: 1 };
  });
  app.post('/videoaccesstoken', () => ({ success: 1, data: token, time: new Date().toISOString() }));

  const check = (authorization?: string) => {
    if (authorization !== `Bearer ${token}`) throw new Refusal(401, { message: 'This token opens nothing.' });
  };
  files.post<Buffer>('/2/files/upload', ({ body, headers, world }) => {
    check(headers.authorization);
    // The path comes as JSON in a header because the body is the video itself.
    const { path } = JSON.parse(String(headers['dropbox-api-arg'])) as { path: string };
    const all = world.part(videos);
    // A taken path gets the count of stored videos before its extension: with three stored,
    // "/a.mp4" becomes "/a (3).mp4". The caller must go on with the path in the reply, not the one
    // it sent.
    const path_display = all.has(path) ? path.replace(/(\.\w+)?$/, ` (${all.size})$1`) : path;
    all.set(path_display, body);
    return { path_display };
  });
  files.post('/2/sharing/create_shared_link_with_settings', ({ body, headers, world }) => {
    check(headers.authorization);
    // Encoding keeps a path with spaces or an ampersand whole inside the query. The path is not
    // looked up here, so an unknown one answers 404 when the link is opened.
    return { url: `${world.assetHost}/singer-video?path=${encodeURIComponent(body.path)}&dl=0` };
  });
  files.get('/singer-video', ({ query, world }) => {
    const video = world.part(videos).get(String(query.path));
    if (!video) throw new Refusal(404, { message: 'There is no such video.' });
    return new Reply(200, video, { 'Content-Type': 'video/mp4' });
  });
}
