import type { UserConfig } from '#src/model/project-identity';
import { updateProjectConfig } from '#src/store/slices/project-config';
import { updateUserConfig } from '#src/store/slices/user-config';
import { useAppDispatch } from '#src/store/store';
import { useAppContext } from './app-context';

/** Sets the device up for a project. Its own style and options arrive with the sign-in that follows. */
export function useConfigureProject(): (userConfig: UserConfig) => void {
  const dispatch = useAppDispatch();
  const { setBrand } = useAppContext();
  return (userConfig) => {
    dispatch(updateUserConfig(userConfig));
    dispatch(updateProjectConfig(null));
    setBrand();
  };
}
