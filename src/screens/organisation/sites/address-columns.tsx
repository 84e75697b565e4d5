/*
 * Builds table columns that each show one stored text of a location: `t` translates the header,
 * and the prefix with the column's id marks the cell, as in `site-address`.
 */
import type { LocationRecord } from '#src/model/records';
import { CellText } from '#src/widgets/tables/cell-text';

/** The two columns of the feature `locationMetadata`. */
export function addressColumns(t: (key: string) => string, dataCyPrefix: 'site' | 'location') {
  const columns = [
    ['address', 'common.address', 'Address'],
    ['company', 'common.company_name', 'CompanyName'],
  ] as const;
  return columns.map(([id, headerKey, field]) => ({
    id,
    header: t(headerKey),
    cell: (location: LocationRecord) => (
      <CellText data-cy={`${dataCyPrefix}-${id}`}>{location[field]}</CellText>
    ),
  }));
}
