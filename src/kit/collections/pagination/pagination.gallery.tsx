/*
 * Shows the pagination in the gallery with many pages, with an open end and disabled.
 */
import { useState } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { Pagination, type PaginationProps } from './pagination';

/**
 * Plays the owner of the page number: without this state a click would report a page, but the
 * pagination would stay on page 1.
 */
function Pages(props: Pick<PaginationProps, 'pagesCount' | 'openEnd' | 'disabled'>) {
  const [page, setPage] = useState(1);
  return (
    <Pagination
      {...props}
      currentPageIndex={page}
      ariaLabels={{ previousPageLabel: 'Previous', nextPageLabel: 'Next' }}
      onChange={({ detail }) => setPage(detail.currentPageIndex)}
    />
  );
}

const entry: GalleryEntry = {
  family: 'Collections',
  title: 'Pagination',
  states: {
    'Many pages': () => <Pages pagesCount={20} />,
    'Open end': () => <Pages pagesCount={3} openEnd />,
    Disabled: () => <Pages pagesCount={5} disabled />,
  },
};

export default entry;
