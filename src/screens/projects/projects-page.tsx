/*
 * Shows the remembered projects as a table or as a phone's list, together with the dialogs that
 * add, remove and open them. The entries come from the store, are sorted and given an address, and
 * reach either list through one shared object of props. A click on an entry goes to openProject,
 * which may show a notice before it leads on, while adding and removing go through dialogs tied to
 * the address's hash. The selection is held here because the table changes it and the removal
 * dialog reads it.
 */
import './dialogs';
import { useEffect, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { useAllowInAppUpdate } from '#src/context/use-allow-in-app-update';
import { mobileHeaderHeight } from '#src/context/use-layout-heights';
import { projectUrl } from '#src/model/project-identity';
import { modalDefinitions } from '#src/routing/modal-definitions';
import { useAppSelector } from '#src/store/store';
import { useIsMobile } from '#src/store/use-is-mobile';
import { AppButton, type AppButtonProps } from '#src/widgets/buttons/app-button';
import { useDropFragment } from '#src/widgets/dialogs/use-drop-fragment';
import { useHashModal } from '#src/widgets/dialogs/use-hash-modal';
import { rescueFocus } from '#src/widgets/lost-focus';
import { DownloadSign } from '#src/widgets/states/download';
import { FlashAlerts } from '#src/widgets/states/flash-alerts';
import { EmptyTableState } from '#src/widgets/tables/empty-table-state';
import { MobileProjectList } from './mobile-project-list';
import { ProjectTable } from './project-table';
import styles from './projects.module.css';
import { type ListedProject, sortByLastAccess } from './saved-projects';
import { type SwitchProject, useOpenProject } from './use-open-project';

/** The projects that this device remembers. It needs no session. */
export function ProjectsPage({ switchProject }: { switchProject: SwitchProject }) {
  const { t } = useTranslation();
  const isMobile = useIsMobile();
  const { brandConfig, preferences, setBrand } = useAppContext();
  const projects = useListedProjects();
  const [selected, setSelected] = useState<ListedProject[]>([]);
  // The brand comes from the preferences, as there may be no session to tell it. The effect runs
  // again whenever the remembered brand changes.
  useEffect(() => setBrand(preferences.lastBrand), [preferences.lastBrand, setBrand]);
  useAllowInAppUpdate(false);

  const { openProject, isSwitching, infoModal } = useOpenProject(switchProject);
  const add = useHashModal({ modalDefinition: modalDefinitions.addProject, props: {} });
  const remove = useHashModal({
    modalDefinition: modalDefinitions.removeProject,
    props: { projects: selected },
  });
  // After a reload or through a link the address can carry the removal's hash while nothing is
  // selected. If the hash stayed, ticking the first row would open the dialog at once.
  useDropFragment(Boolean(remove.modal) && selected.length === 0);

  // A function, because the button appears in two variants: primary above a filled list, normal
  // inside the empty state.
  const addButton = (variant: AppButtonProps['variant']) => (
    <AppButton variant={variant} data-cy="add-project" onClick={add.showModal}>
      {t('projects.add_project.add')}
    </AppButton>
  );
  // With no projects, actions is false and the button is offered by the empty state alone, so the
  // two never show together.
  const list = {
    items: projects,
    projectLinkClicked: openProject,
    actions: projects.length > 0 && addButton('primary'),
    empty: (
      <EmptyTableState
        title={t('projects.empty.title')}
        description={t('projects.empty.description')}
        maxWidth="57.3rem"
      >
        {addButton('normal')}
      </EmptyTableState>
    ),
  };
  // While a switch is under way the whole page is inert, so no second project can be clicked. The
  // removal dialog is also held back here until something is selected, since it would otherwise be
  // drawn for an empty list.
  return (
    <div className={styles.page} inert={isSwitching}>
      <BrandBar />
      <FlashAlerts />
      {/* The focus went with the program. */}
      <main
        ref={rescueFocus}
        className={styles.main}
        style={{ backgroundColor: brandConfig.backgroundColor }}
      >
        {isMobile ? (
          <MobileProjectList {...list} />
        ) : (
          <ProjectTable {...list} selected={selected} setSelected={setSelected} onRemove={remove.showModal} />
        )}
      </main>
      {add.modal}
      {selected.length > 0 && remove.modal}
      {infoModal}
      {isSwitching && <DownloadSign />}
    </div>
  );
}

/**
 * The memo keeps the same row objects until the projects, the saved configuration or the brand
 * change. An address of "/" is what useOpenProject takes to mean that no other program has to be
 * opened.
 */
function useListedProjects(): ListedProject[] {
  const { brandConfig } = useAppContext();
  const projects = useAppSelector((state) => state.projects);
  const savedUserConfig = useAppSelector((state) => state.userConfig);
  return useMemo(
    () =>
      sortByLastAccess(projects).map((project) => ({
        ...project,
        address: projectUrl({ savedUserConfig, projectUserConfig: project.UserConfig, brandConfig }),
      })),
    [projects, savedUserConfig, brandConfig],
  );
}

function BrandBar() {
  const { t } = useTranslation();
  const isMobile = useIsMobile();
  const { brandConfig: brand } = useAppContext();
  // The fallback applies only to null and undefined. An empty string would be kept and then hide
  // the image below.
  const image = brand.navigationDesktopSideBarImg ?? brand.headerDesktopImg;
  const textKey = brand.navigationDesktopSideBarTextTrl;
  return (
    <header
      className={styles.bar}
      style={{
        blockSize: isMobile ? mobileHeaderHeight : brand.desktopHeaderHeight,
        background: brand.backgroundHeaderColor,
        color: brand.textHeaderColor ?? 'white',
      }}
    >
      {image && <img src={image} alt="Logo" data-cy="desktop-header-image" />}
      <span data-cy="navigation-desktop-side-bar-text">{textKey && t(textKey)}</span>
    </header>
  );
}
