import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';

/** Lets all that has begun go on, until it waits for an answer or for its time. */
export async function settled(): Promise<void> {
  await vi.dynamicImportSettled();
  await new Promise((resolve) => setTimeout(resolve));
  await TestBed.inject(ApplicationRef).whenStable();
}
