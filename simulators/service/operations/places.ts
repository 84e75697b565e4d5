/*
 * Offers a small, made-up address book for searching and looking up places. The addresses are
 * built once, when the module loads, by pairing every town with every street. A search gives ids
 * and texts only, and the caller then asks for one place by its id to learn its coordinates.
 */
import { known } from '../../common/service-error';
import type { Operations } from '../operation';

const towns = ['Norholm', 'Ellmouth', 'Sandvale', 'Port Merrin', 'Upper Tarn'];
const streets = ['Bridge Street', 'Harbour Street', 'Mill Lane', 'Quay Road', 'River Road', 'Station Square'];

/**
 * The positions in the two lists give the house number and the coordinates. Quay Road (3) in
 * Sandvale (2) becomes 'Quay Road 12, Sandvale', since 1 + 2 + 3 * 3 = 12, and lies near 10.4,
 * 56.13. The id needs no number, as each street occurs once in a town.
 */
const addresses = towns.flatMap((town, eastward) =>
  streets.map((street, northward) => ({
    PlaceId: `${street} ${town}`.toLowerCase().replaceAll(' ', '-'),
    DisplayText: `${street} ${1 + eastward + 3 * northward}, ${town}`,
    PlaceGeometry: { Point: [10.2 + eastward / 10, 56.1 + northward / 100] },
  })),
);

export const placeOperations = {
  SearchPlaceSuggestions: {
    takes: { PlaceText: 'id', Language: 'text?' },
    rights: { SITE: 'READ' },
    refusal: 'ValidationException',
    answer({ PlaceText }) {
      // Every word must occur somewhere in the text, in any order and also as a part of a word:
      // 'sand quay' finds the address in Quay Road, Sandvale. A space at the end yields an empty
      // word, which matches everything and does no harm.
      const words = PlaceText.toLowerCase().split(/[\s,]+/);
      const matches = addresses.filter(({ DisplayText }) =>
        words.every((word) => DisplayText.toLowerCase().includes(word)),
      );
      return {
        PlaceSummaries: matches.slice(0, 5).map(({ PlaceId, DisplayText }) => ({ PlaceId, DisplayText })),
      };
    },
  },
  GetPlace: {
    takes: { PlaceId: 'id' },
    rights: { SITE: 'READ' },
    refusal: 'ValidationException',
    answer({ PlaceId }) {
      const address = addresses.find((entry) => entry.PlaceId === PlaceId);
      const { DisplayText, PlaceGeometry } = known(address, 'The place', 'ResourceNotFoundException');
      return { Place: { DisplayText, PlaceGeometry } };
    },
  },
} satisfies Partial<Operations>;
