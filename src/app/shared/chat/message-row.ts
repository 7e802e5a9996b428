/*
 * Marks a page's `ng-template` as the drawing of a message and carries its timeline, both of which
 * `MessageList` reads from here.
 */
import { Directive, TemplateRef, inject, input } from '@angular/core';
import { ChatRecord, Entry, Timeline } from './timeline';

interface RowContext<M> {
  $implicit: Entry<M>;
}

/** How a page draws one message of a conversation: `<ng-template [messageOf]="timeline" let-entry>`. */
@Directive({ selector: 'ng-template[messageOf]' })
export class MessageRow<M extends ChatRecord> {
  readonly messageOf = input.required<Timeline<M>>();
  readonly template = inject<TemplateRef<RowContext<M>>>(TemplateRef);

  static ngTemplateContextGuard<M extends ChatRecord>(
    _: MessageRow<M>,
    _context: unknown,
  ): _context is RowContext<M> {
    // Matters to the type check of templates only: `let-entry` becomes an `Entry` of the
    // timeline's own message type.
    return true;
  }
}
