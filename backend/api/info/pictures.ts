/*
 * Serves images at fixed and parameterised paths, drawing most of them as SVG on request and
 * reading the uploaded ones from the shared store. The picture routes end in one helper that sets
 * the headers or refuses with 404. Both upload routes answer with an imageURL.
 */
import { draw } from '../../files/pictures.ts';
import { Refusal, Reply } from '../../http/answer.ts';
import type { Services } from '../../http/paths.ts';
import { frameKey } from '../../settings.ts';

/** The asset host: the app's run-time configuration, drawn pictures, and pictures that users sent. */
export default function ({ app, files }: Services) {
  files.get('/config.json', () => ({ config: { global: { 'encryption.aes.secret.key': frameKey } } }));

  files.get('/pictures/:kind/:name.svg', ({ params }) =>
    picture(draw(params.kind, params.name), 'image/svg+xml'),
  );
  files.get('/user-profile/blank%20image.png', () => picture(draw('person', ''), 'image/svg+xml'));

  // Characters 6 and 7 of the name choose the room: "abcdef12.png" draws room "12".
  files.get('/angel_step/:name', ({ params }) =>
    picture(draw('room', params.name.slice(6, 8)), 'image/svg+xml'),
  );

  files.get('/general-music.jpg', () => picture(draw('song', ''), 'image/svg+xml'));
  files.get('/singing-contest.jpg', () => picture(draw('square', 'Karvio Star'), 'image/svg+xml'));

  files.get('/uploads/:id', ({ params, uploads }) => {
    const upload = uploads.get(params.id);
    return picture(upload?.bytes, upload?.type);
  });

  files.post('/dev/upload', ({ body, uploads }) => ({ imageURL: uploads.store(body.image) }));

  // Phones also send what they hold already: a link of ours, or nothing.
  app.post('/user/uploadPhoto', { open: true, edition: 'china' }, ({ body: { image }, uploads, world }) => {
    // A link that already starts with our asset host is returned unchanged; storing it would save
    // the link's text as if it were an image. An empty image gets the drawn blank person.
    const isOurs = String(image).startsWith(`${world.assetHost}/`);
    const imageURL = image ? (isOurs ? image : uploads.store(image)) : world.picture('person', '');
    return { success: 1, imageURL };
  });
}

function picture(content: string | Buffer | undefined, type = ''): Reply {
  if (!content) throw new Refusal(404, { message: 'There is no such picture.' });
  return new Reply(200, content, { 'Content-Type': type, 'Cache-Control': 'public, max-age=86400' });
}
