import { Injectable, injectAsync } from '@angular/core';
import type { AlertInput, ToastOptions } from '@ionic/angular';
import { Observable, take, takeUntil } from 'rxjs';
import { plainText } from '../texts/plain-text';
import { foundNoNetwork } from '../under-way';
import type { DialogParts } from './dialog-parts';
import { Overlay, OverlayElement, openOverlay } from './overlay';
import { isUnheard } from './silence';

export type DialogIcon = 'success' | 'error' | 'warning' | 'info' | 'question';
export type ToastPosition = 'top' | 'middle' | 'bottom';

export interface Message {
  icon?: DialogIcon;
  /** Address of a person's picture, in the place of the icon. */
  picture?: string;
  title?: string;
  text?: string;
  /** Closes by itself after so many ms. */
  lasts?: number;
  /** Closes by itself as soon as something comes of this. */
  until?: Observable<unknown>;
  /** Only a button closes it, not a tap beside it. */
  firm?: boolean;
  /** For a guest who has just been signed out. They hear nothing else before their next tap. */
  parting?: boolean;
}

export interface Question extends Message {
  /** Names the deed. */
  yes: string;
  no?: string;
  /** What a yes does cannot be undone. */
  grave?: boolean;
}

export interface Choices extends Message {
  choices: readonly { value: string; label: string }[];
  /** Chosen from the start. */
  value?: string;
}

export interface Prompt extends Message {
  placeholder?: string;
  /** Typed without being seen. */
  secret?: boolean;
  /** The dialog stays, and shakes its head, until this takes what was typed. When it rejects, so does `ask`. */
  accepts?(typed: string): Promise<boolean>;
}

/** Who says no more than this does not know what is wrong. Where it is the network, `Dialogs` says so. */
const vague = [
  'swal.Something Went Wrong',
  'swal.Something went wrong! Please try again!',
  'swal.Please try again later',
  'swal.An error occurred',
  'swal.An error occurred. Please try again later',
  'swal.Unknown Error',
  'forgotpw.Error, Please try later',
  'new_subscription.Failed to unsubscribe',
];
const unsent = 'swal.Nothing was sent';
/** By these words somebody decides whether to pay again. */
const unsure = 'swal.It may be done already';
const unsureMs = 5000;
const lacksNetwork = (words = '') => vague.includes(words) && foundNoNetwork();

/** The fields of a dialog, and what its last button does with them; false keeps the dialog open. */
interface Form {
  inputs: AlertInput[];
  take(value: unknown): Promise<boolean>;
}

export interface Toast {
  message: string;
  position?: ToastPosition;
  color?: string;
  icon?: string;
  lasts?: number;
  /** The label of a button that closes it early. */
  button?: string;
  /** What that button does besides. */
  act?: () => void;
  /** Closes it as soon as something comes of this. */
  until?: Observable<unknown>;
}

/**
 * The dialogs, toasts and loading overlays of every screen. Texts are translation keys or texts to show as
 * they are, never markup. All of them can be closed at once, also before they are to be seen.
 */
@Injectable({ providedIn: 'root' })
export class Dialogs {
  private readonly parts = injectAsync(() => import('./dialog-parts').then((m) => m.DialogParts));

  private waiting?: Overlay;
  private toasted?: Overlay;
  private covers: Overlay[] = [];

  /** Resolves when the user has closed it. */
  async message(message: Message): Promise<void> {
    await this.dialog(message, message.icon, { confirm: 'swal.OK' }).closed;
  }

  /** Whether the user said yes; a tap beside the dialog is a no. */
  async confirm({ yes, no = 'home2.Cancel', grave, ...message }: Question): Promise<boolean> {
    const look = grave ? `${message.icon} grave` : message.icon;
    const { role } = await this.dialog(message, look, { cancel: no, confirm: yes }).closed;
    return role === 'confirm';
  }

  /** One of several values; undefined when the user has left it at that. */
  async choose({ choices, value, ...message }: Choices): Promise<string | undefined> {
    let chosen: string | undefined;
    const inputs = choices.map((choice): AlertInput => {
      return { ...choice, type: 'radio', checked: choice.value === value };
    });
    const take = async (picked: unknown) => {
      chosen = picked as string;
      return true;
    };
    await this.dialog(message, message.icon, { cancel: 'swal.Cancel', confirm: 'swal.OK' }, { inputs, take })
      .closed;
    return chosen;
  }

  /** What the user typed; undefined when the dialog was closed instead. */
  async ask({ placeholder, secret, accepts, ...message }: Prompt): Promise<string | undefined> {
    let answer: string | undefined;
    let fault: unknown;
    const hint = await this.text(placeholder);
    const field: AlertInput = {
      name: 'answer',
      type: secret ? 'password' : 'text',
      placeholder: hint,
      attributes: { autocomplete: 'off', 'aria-label': hint },
    };
    const take = async (values: unknown) => {
      const { answer: typed } = values as { answer: string };
      try {
        if (accepts && !(await accepts(typed))) return false;
        answer = typed;
      } catch (error) {
        fault = error;
      }
      return true;
    };
    await this.dialog(
      message,
      message.icon,
      { cancel: 'swal.Cancel', confirm: 'swal.OK' },
      { inputs: [field], take },
    ).closed;
    if (fault) throw fault;
    return answer;
  }

  /** Holds the user until `endWait`, or until another dialog has something to say. */
  wait(title: string, markup: string): void {
    this.waiting = this.dialog({ title, text: plainText(markup), firm: true }, 'wait');
  }

  /** Resolves when it is out of sight. */
  async endWait(): Promise<void> {
    const { waiting } = this;
    this.waiting = undefined;
    waiting?.close();
    await waiting?.closed;
  }

  /** One at a time: a new toast takes the place of the last. */
  toast({
    message,
    button,
    act,
    position = 'bottom',
    lasts = 1500,
    color,
    icon = color === 'success' ? 'checkmark-circle' : 'alert-circle',
    until,
    ...toast
  }: Toast): void {
    // It would take the place of why the guest is out.
    if (isUnheard()) return;
    const told = lacksNetwork(message) ? unsent : message;
    const words = async () => ({
      message: await this.text(told),
      buttons: button ? [{ text: await this.text(button), role: 'cancel', handler: act }] : [],
    });
    this.toasted?.close();
    const toasted = this.open(words, async ({ toasts }, said) => {
      const element = await toasts.create({
        ...toast,
        ...said,
        color,
        icon,
        duration: message === unsure ? unsureMs : lasts,
        // It may lie over the way back: a stroke sends it away, and so does a tap.
        swipeGesture: 'vertical',
        // On a narrow phone the words need the whole width.
        layout: button && innerWidth < 360 ? 'stacked' : 'baseline',
        ...(position === 'bottom' ? atFoot() : { position }),
      });
      element.addEventListener('click', () => toasted.close());
      return element;
    });
    this.toasted = toasted;
    closeWhen(toasted, until);
  }

  /** What the guest wanted is done: a word that needs no answer. */
  done(message: string): void {
    this.toast({ message, position: 'top', color: 'success', lasts: 3000 });
  }

  /**
   * Covers the screen until the returned function is called, or for `lasts` ms. That function resolves when the cover
   * is gone: one that is still moving when the app goes out of sight would stay.
   */
  load(message: string, lasts = 0): () => Promise<void> {
    const words = async () => ({ message: await this.text(message) });
    const cover = this.open(words, ({ loadings }, said) =>
      loadings.create({ ...said, duration: lasts, spinner: null }),
    );
    this.covers.push(cover);
    const gone = cover.closed.then(() => {
      this.covers = this.covers.filter((other) => other !== cover);
    });
    return () => {
      cover.close();
      return gone;
    };
  }

  /** Takes off the topmost cover, if there is one. */
  endLoad(): void {
    this.covers.pop()?.close();
  }

  private dialog(
    { title, text, picture, lasts, until, firm, parting }: Message,
    look = 'plain',
    buttons: { cancel?: string; confirm?: string } = {},
    form?: Form,
  ): Overlay {
    let alert: HTMLIonAlertElement | undefined;
    const told = lacksNetwork(text ?? title) ? unsent : text;
    const words = async () => ({
      header: await this.text(title),
      message: await this.text(told),
      buttons: await Promise.all(
        Object.entries(buttons).map(async ([role, label]) => ({
          role,
          text: await this.text(label),
          handler: role === 'confirm' && form ? (value: unknown) => submit(alert!, form, value) : undefined,
        })),
      ),
    });
    void this.endWait();
    const dialog = this.open(words, async ({ alerts }, said) => {
      alert = await alerts.create({
        ...said,
        cssClass: picture ? 'portrait' : look,
        backdropDismiss: !firm,
        inputs: form?.inputs ?? [],
      });
      if (picture) alert.style.setProperty('--picture', `url(${JSON.stringify(picture)})`);
      if (form) typeAtOnce(alert);
      return alert;
    });
    // Below the call to the stage nobody reads it: its time begins once more.
    const end = () => (alert?.inert ? setTimeout(end, lasts) : dialog.close());
    if (lasts) setTimeout(end, lasts);
    closeWhen(dialog, until);
    if (isUnheard() && !parting) dialog.close();
    return dialog;
  }

  /** Some of the words may still be on their way: they are said as soon as they are there. */
  private open<Words extends object>(
    words: () => Promise<Words>,
    create: (parts: DialogParts, said: Words) => Promise<OverlayElement>,
  ): Overlay {
    const make = async () => {
      const parts = await this.parts();
      const element = await create(parts, await words());
      parts.translate.onTranslationChange
        .pipe(takeUntil(overlay.closed))
        .subscribe(async () => Object.assign(element, await words()));
      return element;
    };
    const overlay = openOverlay(make());
    return overlay;
  }

  /** Waits for a language that is just being loaded; a key without a text, as a server's message is, stays. */
  private async text(key = ''): Promise<string> {
    const { translate } = await this.parts();
    const text = await translate.getAsync(key).catch(() => translate.instant(key));
    return typeof text === 'string' ? text : key;
  }
}

function closeWhen({ closed, close }: Overlay, until?: Observable<unknown>): void {
  until?.pipe(take(1), takeUntil(closed)).subscribe(close);
}

/** Hands over what the dialog's fields hold, once at a time; a refused text is selected, to be typed anew. */
async function submit(alert: HTMLIonAlertElement, form: Form, value: unknown): Promise<boolean> {
  if (alert.ariaBusy) return false;
  alert.ariaBusy = 'true';
  const taken = await form.take(value);
  alert.ariaBusy = null;
  const field = alert.querySelector('input');
  if (!taken) {
    field?.setCustomValidity('refused');
    field?.select();
  }
  return taken;
}

/** The keyboard is there from the start, and its Enter is the last button. */
function typeAtOnce(alert: HTMLIonAlertElement): void {
  // The alert takes the focus itself once it has opened.
  alert.addEventListener('didPresent', () => setTimeout(() => alert.querySelector('input')?.focus()));
  alert.addEventListener('input', ({ target }) => (target as HTMLInputElement).setCustomValidity(''));
  alert.addEventListener('keydown', ({ key, target }) => {
    if (key === 'Enter' && target instanceof HTMLInputElement)
      alert.querySelector<HTMLElement>('.alert-button:last-child')?.click();
  });
}

/** The sheet that lies on top, unless it is just leaving. */
const openSheet =
  "ion-modal:last-of-type:is(.bottom-sheet, .tall-sheet):not([style*='pointer-events: none']) > .ion-page";
const roomForToast = 130;

/** A toast covers neither a sheet, nor the tabs or the buttons at the foot of a page. */
function atFoot(): Pick<ToastOptions, 'position' | 'positionAnchor'> {
  const sheet = document.querySelector<HTMLElement>(openSheet);
  if (sheet && sheet.getBoundingClientRect().top < roomForToast) return { position: 'top' };
  const feet = document.querySelectorAll<HTMLElement>('app-tab-bar, ion-footer');
  return { position: 'bottom', positionAnchor: sheet ?? [...feet].filter((foot) => foot.offsetParent).pop() };
}
