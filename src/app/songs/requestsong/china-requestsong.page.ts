/*
 * Lets a guest see which songs others have asked for, vote for one, take one to the booking page,
 * or go on to the song list to propose another. The board is read from the backend and copied into
 * a writable signal, so that a vote shows at once without a second read. When the board's value
 * changes, that copy starts from it again. A vote runs through a guarded action that ends either
 * in an error dialog or in an updated copy.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { mic, musicalNotes, thumbsUp, thumbsUpOutline } from 'ionicons/icons';
import { firstValueFrom, map } from 'rxjs';
import { Backend } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { Rounds } from '../../core/http/rounds';
import { Places } from '../../core/navigation/places';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { soundRecords } from '../../core/records/sound-records';
import { ChinaDataService } from '../../core/session/china-data.service';
import { Here } from '../../core/session/here';
import { Languages } from '../../core/texts/languages';
import { SongNames } from '../../core/texts/song-names';
import { PageHeader } from '../../ui/page-header';
import { Picture } from '../../ui/picture';
import { Placeholder } from '../../ui/placeholder';
import { StageLight } from '../../ui/stage-light';

/** A song that somebody at the outlet would like to hear. */
interface SongDemand {
  id: number | string;
  song: string;
  /** How it is booked: "sing" and its kin. */
  type: string;
  /** Who has proposed it. */
  name: string;
  picture: string;
  /** The uids of those who would like to hear it too. */
  likes: string[];
}

/** The board of wanted songs: guests propose, vote, and sing what others want to hear. */
@Component({
  selector: 'app-requestsong',
  imports: [
    IonContent,
    IonIcon,
    IonRefresher,
    IonRefresherContent,
    PageHeader,
    Picture,
    Placeholder,
    StageLight,
    TranslatePipe,
  ],
  providers: [Rounds],
  templateUrl: './china-requestsong.page.html',
  styleUrl: './china-requestsong.page.css',
})
export class ChinaRequestsongPage {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly here = inject(Here);
  private readonly languages = inject(Languages);
  private readonly songNames = inject(SongNames);
  protected readonly places = inject(Places);
  protected readonly rounds = inject(Rounds);
  private readonly user = inject(ChinaDataService).newUserInfo.signal;

  /**
   * An empty uid is turned into undefined, so both forms of "no user" look alike to the loader.
   * The uid is not part of the request itself; read() takes no argument and asks by location.
   */
  protected readonly board = loading(
    () => this.read(),
    computed(() => this.user().uid || undefined),
  );
  /** With the votes that the guest has given since. */
  protected readonly demands = linkedSignal(() => this.board.value() ?? []);
  protected readonly title = computed(() =>
    this.languages.current() === 'English' ? 'Songs on Demand' : '我要听歌',
  );

  constructor() {
    addIcons({ mic, musicalNotes, thumbsUp, thumbsUpOutline });
    this.rounds.anew(() => this.board.again());
  }

  protected singer({ song }: SongDemand): string {
    return this.songNames.singer(song);
  }

  protected songTitle({ song }: SongDemand): string {
    return this.songNames.title(song);
  }

  /**
   * A missing uid is compared as an empty string, so it matches no real uid. The likes are those
   * of the record handed in, which lets hasVote test a freshly read demand in the same way.
   */
  protected votedFor({ likes }: SongDemand): boolean {
    return likes.includes(this.user().uid ?? '');
  }

  /**
   * The guest's own vote is looked for before anything is sent. For a user "b", likes of ["a"]
   * become ["a", "b"] after a vote, so the next tap stops at votedFor and sends no request.
   */
  protected readonly likeTheSong = oneAtATime(async (demand: SongDemand) => {
    const fail = (title: string) => void this.dialogs.message({ icon: 'error', title });
    if (this.votedFor(demand)) return fail('swal.Youve voted before');
    const { is } = await this.backend.send('/api/likeSongDemand', { id: demand.id });
    if (is === 'refused') return fail('swal.Something went wrong! Please try again!');
    // A lost answer leaves open whether the vote was counted, so the board is asked. If the vote
    // is found there, the code goes on as if it had been accepted.
    if (is === 'lost' && !(await this.hasVote(demand))) return fail('swal.Something Went Wrong');
    const likes = [...demand.likes, this.user().uid ?? ''];
    // A new list and a new object are made because signals compare by identity; a uid pushed into
    // the old likes would go unnoticed.
    this.demands.update((all) => all.map((one) => (one.id === demand.id ? { ...one, likes } : one)));
    this.dialogs.done('swal.Vote successfully');
  });

  /** Whether a vote without an answer has arrived all the same. */
  private async hasVote({ id }: SongDemand): Promise<boolean> {
    // Reads past the board signal, so the page's list stays as it is. A failing read counts as an
    // empty board and therefore as no vote.
    const demands = await firstValueFrom(this.read()).catch(() => []);
    return demands.some((demand) => demand.id === id && this.votedFor(demand));
  }

  /**
   * Missing likes become an empty list here, which votedFor and the spread in likeTheSong rely on.
   */
  private read() {
    return this.backend
      .read<SongDemand[]>('/api/getSongDemand', { location: this.here.location }, { verdict: 'needed' })
      .pipe(
        map((demands) =>
          soundRecords<SongDemand>(demands, 'id', 'song').map((demand) => ({
            ...demand,
            likes: demand.likes ?? [],
          })),
        ),
      );
  }

  /**
   * Passes on the demand's own type, unlike sendRequest, which fixes it to "sing".
   */
  protected pickSong({ song, type }: SongDemand): void {
    void this.places.open('song-queue2', { songpath: song, type, request: false });
  }

  protected sendRequest(): void {
    void this.places.open('song-list', { type: 'sing', request: true });
  }
}
