import { useAppSelector } from '#src/store/store';

/** Users who come from groups of a directory can't be searched for: their names are typed in full. */
export function useIsGroupBased(): boolean {
  return useAppSelector(({ project }) => project?.UserPoolSource === 'GROUPS');
}
