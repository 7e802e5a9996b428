import { maxLength, schema } from '@angular/forms/signals';
import { occasions } from './room';

/** What the host says of a party, whenever they like. */
export interface RoomDraft {
  party_title: string;
  party_description: string;
  occasion: string;
  /** "Female only", "Male only", or empty for everybody. */
  gender: string;
  password: string;
}

export const newDraft: RoomDraft = {
  party_title: '',
  party_description: '',
  occasion: occasions[0],
  gender: '',
  password: '',
};

export const roomRules = schema<RoomDraft>((path) => {
  maxLength(path.party_description, 50);
  maxLength(path.password, 6);
});
