/*
 * Runs the preview with addresses that the test hands out by itself, so it decides whether the
 * guest leaves before or after the sound arrives. Play and pause are replaced on the prototype of
 * all media elements and keep a set of those that sound.
 */
import { TestBed } from '@angular/core/testing';
import { Dialogs } from '../../core/overlays/dialogs';
import { SongLinks } from './song-links';
import { SongPreview } from './song-preview';

describe('the preview of a song', () => {
  // Holds the resolver of each requested path; until it is called, the preview waits for its
  // address.
  const links = new Map<string, (address: string) => void>();
  const to = (path: string) => new Promise<string>((resolve) => links.set(path, resolve));
  let sounding: Set<HTMLMediaElement>;
  let preview: SongPreview;

  beforeEach(() => {
    sounding = new Set();
    vi.spyOn(HTMLMediaElement.prototype, 'play').mockImplementation(async function (this: HTMLMediaElement) {
      sounding.add(this);
    });
    vi.spyOn(HTMLMediaElement.prototype, 'pause').mockImplementation(function (this: HTMLMediaElement) {
      sounding.delete(this);
    });
    TestBed.configureTestingModule({
      providers: [
        SongPreview,
        { provide: SongLinks, useValue: { to } },
        { provide: Dialogs, useValue: { toast: () => undefined } },
      ],
    });
    preview = TestBed.inject(SongPreview);
  });
  // The spies sit on a shared prototype and on document, so they would otherwise outlast the test.
  afterEach(() => vi.restoreAllMocks());

  async function start(path: string) {
    const started = preview.toggle(path);
    // Works because toggle asks for the link before its first await, so the resolver is already in
    // the map.
    links.get(path)?.(`http://files.example${path}`);
    await started;
  }

  it('plays one song at a time, until the same is tapped again', async () => {
    await start('/1');
    await start('/2');
    expect([preview.path(), preview.plays(), sounding.size]).toEqual(['/2', true, 1]);
    // The second tap on the same path only stops; no new address is asked for.
    await start('/2');
    expect([preview.path(), preview.plays(), sounding.size]).toEqual([undefined, false, 0]);
  });

  it('stays silent when the guest has gone before the sound came', async () => {
    const started = preview.toggle('/1');
    // Destroys the service, whose stop forgets the audio element; the address that comes next then
    // finds another state and is not played.
    TestBed.resetTestingModule();
    links.get('/1')!('http://files.example/1');
    await started;
    expect(sounding.size).toBe(0);
  });

  it('stops when the app goes to the background', async () => {
    await start('/1');
    // The state has to be hidden before the event is sent, as listeners read it when they are
    // called.
    vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
    document.dispatchEvent(new Event('visibilitychange'));
    expect(sounding.size).toBe(0);
  });
});
