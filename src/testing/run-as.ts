import { TestBed } from '@angular/core/testing';
import { EditionName } from '../app/core/edition';
import { DataService } from '../app/core/session/data.service';

/** From here on the app is this edition. On a phone that is settled before the first page, and stays so. */
export function runAs(edition: EditionName): void {
  const data: { isInternational: boolean } = TestBed.inject(DataService);
  data.isInternational = edition === 'international';
}
