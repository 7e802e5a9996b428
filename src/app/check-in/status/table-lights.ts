export interface TableStatus {
  title: string;
  value: number;
}

export const statuses: TableStatus[] = [
  { title: 'status.Available', value: 1 },
  { title: 'status.Busy', value: 2 },
  { title: 'status.Available for Duet', value: 3 },
];

/** Every table has as many lights. */
const lightsOfTable = 210;

/** The place in the outlet's list of tables, from 0; undefined when a scanned value names none. */
export function tableIndex(scanned: string | number | undefined): number | undefined {
  const [digits] = /^\d+/.exec(String(scanned)) ?? [];
  return digits ? Number(digits) : undefined;
}

/** The light that shows a status at a table, as the outlet's lamps read it. */
export function lightId(table: number, { value }: TableStatus): string {
  return String(lightsOfTable * (table + 1) + value);
}
