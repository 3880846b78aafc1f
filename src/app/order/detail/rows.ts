import { present } from '@app/shared/optional-parts';
import { Piece, Row, Section } from './detail.models';

type Value = string | number | undefined;
type Absent = false | undefined | '' | 0;
export type Rows = (Row | Absent)[];

export const piece = (value: Value, look?: Piece['look']): Piece => ({ text: String(value ?? ''), look });

export const row = (label: string, ...values: (Piece | Value | false)[]): Row => ({
  label,
  pieces: values
    .filter((value) => value !== false)
    .map((value) => (typeof value === 'object' ? value : piece(value)))
    .filter(({ text }) => text),
});

/** A row that is left out if its value is empty or zero. */
export const rowIfSet = (label: string, value: Value, look?: Piece['look']) =>
  !!value && value !== '0' && row(label, piece(value, look));

export const linesRow = (label: string, lines: string[]) => row(label, ...lines.map((line) => piece(line, 'line')));

/** Missing parts become empty strings. */
export const joined = (separator: string, ...parts: Value[]) => parts.join(separator);

/** A card with one or more runs of rows. */
export const section = (title: string | undefined, ...groups: Rows[]): Section => ({
  title,
  groups: groups.map((rows) => ({ rows: present<Row>(...rows) })),
});
