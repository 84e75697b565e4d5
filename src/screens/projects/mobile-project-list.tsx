/*
 * Shows the saved projects as a searchable list for small screens. The search text lives here and
 * matchesName applies it to each project; items, the empty state and the actions pass straight
 * through to MobileList. Tapping an item reports its project to the caller, while the item's menu
 * opens the removal dialog for that one project.
 */
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { buildProjectLink } from '#src/model/project-identity';
import { formatLocalDate } from '#src/shared/dates';
import { ActionsMenu, actionModalDefinition } from '#src/widgets/buttons/actions-menu';
import { MobileList } from '#src/widgets/mobile-lists/mobile-list';
import { MobileListItem } from '#src/widgets/mobile-lists/mobile-list-item';
import styles from './projects.module.css';
import { RemoveProjectsModal } from './remove-projects-modal';
import { type ListedProject, matchesName, projectLabel } from './saved-projects';

interface MobileProjectListProps {
  items: ListedProject[];
  empty: ReactNode;
  actions: ReactNode;
  /**
   * Gets the whole listed project, not just its address, and decides what opening it means.
   */
  projectLinkClicked: (project: ListedProject) => void;
}

/**
 * The rest object carries items, empty and actions. A prop added to the interface would reach
 * MobileList as well unless it is taken out here.
 */
export function MobileProjectList({ projectLinkClicked, ...list }: MobileProjectListProps) {
  const { t } = useTranslation();
  const [searchText, setSearchText] = useState('');
  return (
    <MobileList
      {...list}
      titleText={t('projects.title')}
      searchText={searchText}
      setSearchText={setSearchText}
      searchPlaceholder={t('projects.filtering.placeholder')}
      filterCallback={(project) => matchesName(project, searchText)}
      mapCallback={(project) => (
        <ProjectListItem key={project.address} project={project} projectLinkClicked={projectLinkClicked} />
      )}
    />
  );
}

/**
 * Renders one project with its label, last access and account. Name goes into the test hooks as it
 * is, whereas the visible label comes from projectLabel.
 */
function ProjectListItem({
  project,
  projectLinkClicked,
}: { project: ListedProject } & Pick<MobileProjectListProps, 'projectLinkClicked'>) {
  const { t } = useTranslation();
  const { Name, Account, LastAccessed, UserConfig } = project;
  // A project without a last access shows the n/a text; formatting a missing time would give an
  // invalid date. An empty account is treated likewise below.
  const lastAccess = LastAccessed ? formatLocalDate(new Date(LastAccessed)) : t('projects.n/a');
  return (
    <MobileListItem
      dataCy={`project-item-${Name}`}
      onClick={() => projectLinkClicked(project)}
      main={
        <span className={styles['row-link']} data-cy={`project-link-${Name}`}>
          {projectLabel(project)}
        </span>
      }
      subs={[
        t('projects.status_date', { Date: lastAccess }),
        <span key="account" data-cy={`project-account-${Account ?? ''}`}>
          {Account || t('projects.n/a')}
        </span>,
      ]}
      actionsButton={
        <ActionsMenu
          variant="overflow"
          // Not the name: projects may share one, and all that were never opened have none.
          id={buildProjectLink(UserConfig)}
          ariaLabel={t('mobile_options.asset')}
          options={[{ value: 'remove', label: t('projects.remove_project.remove') }]}
          actionModals={{
            remove: actionModalDefinition({
              ActionModal: RemoveProjectsModal,
              props: { projects: [project] },
            }),
          }}
        />
      }
    />
  );
}
