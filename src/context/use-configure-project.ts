import type { UserConfig } from '../model/project-identity';
import { updateProjectConfig } from '../store/slices/project-config';
import { updateUserConfig } from '../store/slices/user-config';
import { useAppDispatch } from '../store/store';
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
