/*
 * Builds the requests for the project, its feature flags and the signed-in user's access rights.
 * Reading and updating the project share storeProject, and both hand replyOf the stored project,
 * turned back into wire form. Flags are stored under the account they belong to. The access rights
 * are not stored from here.
 */
import { toProjectRecord } from '#src/model/record-converters';
import type { ProjectRecord } from '#src/model/records';
import type { ServiceRequest } from '#src/model/wire-operations';
import type { Project } from '#src/model/wire-records';
import { addFlags } from '#src/store/slices/feature-flags';
import { setProject } from '#src/store/slices/project';
import { replyOf } from '../reply';
import { buildChange, buildRequest } from '../request-handle';
import { restServiceTargets, serviceTargets } from '../targets';

export function getProjectRequest() {
  return buildRequest({
    target: serviceTargets.GET_PROJECT,
    // Only the recall is never known from before: it is over when the service no longer tells of one.
    reply: replyOf('GetProject', { Project: 'record' }, ({ project }) => ({
      Project: projectRecordToProject(project),
    })),
    action: storeProject,
  });
}

/**
 * ProjectId goes into the target and is kept out of the body. Sent fields are laid over the stored
 * project, and the recall is carried over, as an update doesn't end it.
 */
export function updateProjectRequest({ ProjectId, ...body }: ServiceRequest<'UpdateProject'>) {
  return buildChange({
    target: restServiceTargets.UPDATE_PROJECT({ ProjectId }),
    method: 'put',
    body,
    reply: replyOf('UpdateProject', { Project: 'record' }, ({ project }) => ({
      Project: { ...projectRecordToProject(project), ...body },
      HasRecallEvent: project?.HasRecallEvent,
    })),
    action: storeProject,
  });
}

function projectRecordToProject(project: ProjectRecord | null): Project {
  // The record's Id stands in for Name unless the record has a Name of its own, because the spread
  // comes later. With a null project the result is just { Name: undefined }.
  return { Name: project?.Id, ...project };
}

function storeProject({ Project, HasRecallEvent }: { Project: Project; HasRecallEvent?: boolean }) {
  // HasRecallEvent stands beside the project in the reply, so it is added after the conversion.
  // When it is undefined, it is stored as such and an earlier recall doesn't linger.
  return setProject({ ...toProjectRecord(Project), HasRecallEvent });
}

/** Reads the names of the features that are switched on, one page of them. */
export function listFeatureFlagsRequest({
  body,
  accountId,
}: {
  /**
   * Goes into the target only, as this is a get.
   */
  body: ServiceRequest<'ListFeatureFlags'>;
  /** `kelvraAccountId` of the signed-in project. */
  accountId: string;
}) {
  return buildRequest({
    target: restServiceTargets.LIST_FEATURE_FLAGS(body),
    method: 'get',
    isBackground: true,
    isAlertOnError: false,
    reply: replyOf('ListFeatureFlags', { FeatureFlags: 'list' }),
    // Passes the account along with the names, since the reply's list alone doesn't tell whose
    // flags these are.
    action: ({ FeatureFlags }) => addFlags({ accountId, featureFlags: FeatureFlags }),
  });
}

export function getCurrentUserRequest({
  SitePath,
  IncludeUserDetails = false,
}: ServiceRequest<'GetCurrentUser'>) {
  // Both fields are sent explicitly; the details are left out unless asked for.
  return buildRequest({
    target: serviceTargets.GET_CURRENT_USER,
    body: { SitePath, IncludeUserDetails },
    reply: replyOf('GetCurrentUser', { AccessRights: 'record' }),
  });
}
