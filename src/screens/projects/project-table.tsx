/*
 * Shows the saved projects as a table with filtering, paging and selection of a single row. The
 * caller owns the selection and the removal; the table reports the selected row through
 * setSelected and the press of the remove button through onRemove. Rows are tracked by address,
 * and the filter uses the same matchesName as the mobile list.
 */
import { type ReactNode, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { formatLocalDateTime } from '#src/shared/dates';
import { AppButton } from '#src/widgets/buttons/app-button';
import { Link } from '#src/widgets/kit-facade';
import { AppTable } from '#src/widgets/tables/app-table';
import type { AppColumnDefinition } from '#src/widgets/tables/responsive-table';
import { TableTitle } from '#src/widgets/tables/table-title';
import styles from './projects.module.css';
import { type ListedProject, matchesName, projectLabel } from './saved-projects';

interface ProjectTableProps {
  items: ListedProject[];
  empty: ReactNode;
  actions: ReactNode;
  projectLinkClicked: (project: ListedProject) => void;
  /**
   * An array although the table selects one row at most. When it is empty the remove button is
   * disabled. The title then counts all items, such as 12, and with a selection it reads 1/12.
   */
  selected: ListedProject[];
  setSelected: (projects: ListedProject[]) => void;
  onRemove: () => void;
}

export function ProjectTable({
  items,
  empty,
  actions,
  projectLinkClicked,
  selected,
  setSelected,
  onRemove,
}: ProjectTableProps) {
  const { t } = useTranslation();
  const columns = useColumns(projectLinkClicked);
  return (
    <div className={styles.table}>
      <AppTable
        items={items}
        trackBy="address"
        columnDefinitions={columns}
        header={
          <TableTitle
            isPageTitle
            title={t('projects.title')}
            count={selected.length > 0 ? `${selected.length}/${items.length}` : items.length}
          >
            {items.length > 0 && (
              <AppButton disabled={selected.length === 0} data-cy="project-remove" onClick={onRemove}>
                {t('projects.remove_project.remove')}
              </AppButton>
            )}
            {actions}
          </TableTitle>
        }
        hasPagination
        hasSelection
        selectionType="single"
        selectedItems={selected}
        setSelectedItems={setSelected}
        ariaLabels={{ itemSelectionLabel: (_, project) => projectLabel(project) }}
        tableFiltering={{
          filteringFunction: matchesName,
          filteringPlaceholder: t('projects.filtering.placeholder'),
          filteringCountTextFunction: (count) => t('projects.filtering.match_text', { count }),
        }}
        empty={empty}
      />
    </div>
  );
}

/**
 * Builds the columns once per pair of open and t. A caller that passes a new open function on each
 * render defeats the memo and gets new column definitions every time.
 */
function useColumns(open: (project: ListedProject) => void): AppColumnDefinition<ListedProject>[] {
  const { t } = useTranslation();
  return useMemo(
    () => [
      {
        id: 'projectName',
        header: t('projects.name'),
        cell: (project) => (
          <Link
            href={project.address}
            className={styles.name}
            data-cy={`project-link-${project.Name}`}
            onFollow={(event) => {
              // Keeps the link from being followed, so that open decides what happens. The href
              // still gives the link a real address.
              event.preventDefault();
              open(project);
            }}
          >
            {projectLabel(project)}
          </Link>
        ),
      },
      {
        id: 'kelvraAccount',
        header: t('projects.username'),
        // The || also replaces an empty account with the n/a text, while the test hook falls back
        // to an empty string only for a missing one.
        cell: ({ Account }) => (
          <span data-cy={`project-account-${Account ?? ''}`}>{Account || t('projects.n/a')}</span>
        ),
      },
      {
        id: 'lastAccessed',
        header: t('projects.status'),
        sortingField: 'LastAccessed',
        // Sorting goes by the LastAccessed field itself, not by this formatted text, whose
        // alphabetical order need not be chronological.
        cell: ({ LastAccessed }) =>
          LastAccessed ? formatLocalDateTime(new Date(LastAccessed)) : t('projects.n/a'),
      },
    ],
    [open, t],
  );
}
