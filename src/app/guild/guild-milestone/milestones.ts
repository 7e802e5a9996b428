/** A theme or a gift that the guild has bought. */
export interface GuildCollectionItem {
  no: number | string;
  type?: string;
  /** "Completed" once it is made. */
  status?: string;
  thumbnail?: string;
  /** The film of a theme. */
  url?: string;
  title?: string;
  /** How far it is, from 0 to 3. */
  statusnum?: number | string;
  submitted_date?: number | string;
  pending_date?: number | string;
  process_date?: number | string;
}

/** What a guild has won. */
export interface GuildAchievement {
  no: number | string;
  title?: string;
  photo?: string;
  photo_frame?: string;
  photo_badge?: string;
  /** The guild, in a list; `name` on its own. */
  guildname?: string;
  name?: string;
  /** In ms, as a number or a text. */
  time?: number | string;
  /** "mvp", "first", "second" or "consolation". */
  class_name?: string;
  class_banner?: string;
  icon?: string;
  icon_title?: string;
  description?: string;
}
