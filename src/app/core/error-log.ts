/*
 * Passes an error through loggable before Angular's own handler writes it to the console.
 */
import { ErrorHandler, Injectable } from '@angular/core';
import { loggable } from './http/api-reply';

/** Logs what nobody caught. */
@Injectable()
export class ErrorLog extends ErrorHandler {
  override handleError(error: unknown): void {
    super.handleError(loggable(error));
  }
}
