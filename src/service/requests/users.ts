/*
 * Builds the requests for users and the roles they hold at locations. The same operations serve
 * two parts of the store: the policy requests keep the policies of one location, and the
 * association requests keep the list of all users. Each kind converts its own input to what the
 * service takes and to the record its slice holds. Creating a policy feeds both parts. The plain
 * user search and the listing for one user store nothing.
 */
import type { AccessRoleName } from '#src/model/enumerations';
import { toLocationId } from '#src/model/identifiers';
import {
  associationToPolicyRecord,
  toAccessAssociationRecord,
  toPolicyRecord,
} from '#src/model/record-converters';
import { type QuesselPolicy, quesselPolicyToAccessAssociation } from '#src/model/roles-and-policies';
import type { ServiceRequest } from '#src/model/wire-operations';
import type { AccessAssociation } from '#src/model/wire-records';
import { addPolicies, addPolicy, deletePolicy, setPolicies, updatePolicy } from '#src/store/slices/policies';
import { setRoles } from '#src/store/slices/roles';
import { addUsers, removeUserFromLocation, setUsers, updateUserRole } from '#src/store/slices/users';
import { createPagedRequest } from '../paged-request';
import { replyOf } from '../reply';
import { buildChange, buildRequest } from '../request-handle';
import { serviceTargets } from '../targets';

/**
 * Sends nothing but the prefix. It makes no noise on failure, so the caller has to handle that.
 */
export function listUsersRequest({ UserNamePrefix = '' }: ServiceRequest<'ListUsers'>) {
  return buildRequest({
    target: serviceTargets.LIST_USERS,
    body: { UserNamePrefix },
    isBackground: true,
    isAlertOnError: false,
    reply: replyOf('ListUsers', { UserList: 'list' }),
  });
}

export function listAccessRolesRequest(body: ServiceRequest<'ListAccessRoles'>) {
  return buildRequest({
    target: serviceTargets.LIST_QUESSEL_ROLES,
    body,
    reply: replyOf('ListAccessRoles', { AccessRoleList: 'list' }),
    // Stores the roles as they come, without a converter.
    action: ({ AccessRoleList }) => setRoles(AccessRoleList),
  });
}

type ListAssociations = ServiceRequest<'ListUserAccessRoleAssociations'>;

/**
 * Shared by the three listings below, which ask the same operation and differ in what they do with
 * the answer.
 */
const associationsReply = replyOf('ListUserAccessRoleAssociations', { AccessAssociationList: 'list' });

/** Lists the roles that users hold at a location, for the screens of one location. */
export function listLocationPoliciesRequest(body: ListAssociations & { SitePath: string }) {
  return buildRequest({
    target: serviceTargets.LIST_QUESSEL_POLICIES,
    body,
    reply: associationsReply,
    action: ({ AccessAssociationList }) => {
      const policies = AccessAssociationList.map(associationToPolicyRecord);
      // The location comes from the request, so an empty page can still be filed under it.
      const page = { policies, locationId: toLocationId(body.SitePath) };
      // Without a token the location's policies start over; with one the page is added. Reading a
      // later page first would leave the old policies in place.
      return body.NextToken ? addPolicies(page) : setPolicies(page);
    },
  });
}

/** Lists the roles that users hold, for the screens of all users. */
export function listUserAssociationsRequest(body: ListAssociations) {
  return buildRequest({
    target: serviceTargets.LIST_QUESSEL_POLICIES,
    body,
    reply: associationsReply,
    action: ({ AccessAssociationList }) => {
      // Unlike the policies, these records aren't tied to one location, so the page carries no
      // location id.
      const page = { accessAssociations: AccessAssociationList.map(toAccessAssociationRecord) };
      // The same rule as above: the token of the request tells a first page from a later one.
      return body.NextToken ? addUsers(page) : setUsers(page);
    },
  });
}

/** Lists the roles that one user holds, all of them however many pages they fill, and stores nothing. */
export function listAssociationsRequest(body: ListAssociations) {
  return createPagedRequest({
    target: serviceTargets.LIST_QUESSEL_POLICIES,
    body,
    pages: Number.POSITIVE_INFINITY,
    reply: associationsReply,
    // The joined list comes after the spread, so that it isn't replaced by the last page's own
    // list. Other fields are those of the last page.
    mergeData: (all, page) => ({
      ...page,
      AccessAssociationList: [...all.AccessAssociationList, ...page.AccessAssociationList],
    }),
  });
}

export function createPolicyRequest({ QuesselPolicy }: { QuesselPolicy: QuesselPolicy }) {
  // Used for the body and again for the users' record, so both describe the same role at the same
  // location.
  const association = quesselPolicyToAccessAssociation(QuesselPolicy);
  const { User } = QuesselPolicy;
  // Two actions, because the new role shows up both among the location's policies and in the list
  // of users. The full User is put back into the association for the latter. A policy without a
  // User adds an empty list there, which leaves nothing to convert.
  return buildChange({
    target: serviceTargets.CREATE_QUESSEL_POLICY,
    body: { AccessAssociation: association },
    actions: [
      () => addPolicy({ policy: toPolicyRecord(QuesselPolicy) }),
      () =>
        addUsers({ accessAssociations: User ? [toAccessAssociationRecord({ ...association, User })] : [] }),
    ],
  });
}

export function createAssociationRequest(association: AccessAssociation) {
  return buildChange({
    target: serviceTargets.CREATE_QUESSEL_POLICY,
    body: { AccessAssociation: toRequestForm(association) },
    // The store gets the association with its whole User, while the body carries only the
    // flattened form from toRequestForm.
    action: () => addUsers({ accessAssociations: [toAccessAssociationRecord(association)] }),
  });
}

/** Gives the user of a policy another role there. */
export function updatePolicyRequest({
  QuesselPolicy,
  QuesselRoleName,
}: {
  /**
   * The policy as it stands before the change, still with its old role.
   */
  QuesselPolicy: QuesselPolicy;
  /**
   * The role that the user is to have afterwards.
   */
  QuesselRoleName: AccessRoleName;
}) {
  // The service is told both roles: the association with the old one says which entry is meant,
  // and AccessRoleName beside it says what it becomes. The policy must not be altered before it is
  // passed in, or the old role is lost.
  return buildChange({
    target: serviceTargets.UPDATE_QUESSEL_POLICY,
    body: {
      AccessAssociation: quesselPolicyToAccessAssociation(QuesselPolicy),
      AccessRoleName: QuesselRoleName,
    },
    // The old policy and the new role are handed over separately, in the same way as in the body.
    action: () => updatePolicy({ policy: toPolicyRecord(QuesselPolicy), QuesselRoleName }),
  });
}

export function updateAssociationRequest({
  AccessAssociation,
  NewAccessRoleName,
}: {
  /**
   * Carries the old role, as the entry to be changed is described by it.
   */
  AccessAssociation: AccessAssociation;
  /**
   * Replaces AccessRoleName in the record that is added, but not in the one that is looked up.
   */
  NewAccessRoleName: AccessRoleName;
}) {
  // The first action describes the entry by its old role and names the new one; the second passes
  // the association with the new role already in it. For a change from role A to role B, that is A
  // with newRole B, and then B.
  return buildChange({
    target: serviceTargets.UPDATE_QUESSEL_POLICY,
    body: { AccessAssociation: toRequestForm(AccessAssociation), AccessRoleName: NewAccessRoleName },
    actions: [
      () =>
        updateUserRole({
          accessAssociation: toAccessAssociationRecord(AccessAssociation),
          newRole: NewAccessRoleName,
        }),
      // The list may not have come to this user yet.
      () =>
        addUsers({
          accessAssociations: [
            toAccessAssociationRecord({ ...AccessAssociation, AccessRoleName: NewAccessRoleName }),
          ],
        }),
    ],
  });
}

export function deletePolicyRequest({ QuesselPolicy }: { QuesselPolicy: QuesselPolicy }) {
  return buildChange({
    target: serviceTargets.DELETE_QUESSEL_POLICY,
    isDeletion: true,
    body: { AccessAssociation: quesselPolicyToAccessAssociation(QuesselPolicy) },
    // The policy itself says what to remove, as no reply is read.
    action: () => deletePolicy({ policy: toPolicyRecord(QuesselPolicy) }),
  });
}

export function deleteAssociationRequest(association: AccessAssociation) {
  return buildChange({
    target: serviceTargets.DELETE_QUESSEL_POLICY,
    isDeletion: true,
    body: { AccessAssociation: toRequestForm(association) },
    // Takes the user away from this one location; roles at other locations are not part of the
    // action.
    action: () => removeUserFromLocation({ accessAssociation: toAccessAssociationRecord(association) }),
  });
}

function toRequestForm({ User, AccessRoleName, SitePath }: AccessAssociation) {
  // Replaces the User object with its name: { User: { Name: 'u1' }, AccessRoleName: 'r', SitePath:
  // 's' } becomes { UserName: 'u1', AccessRoleName: 'r', SitePath: 's' }. Other fields are
  // dropped, and without a User the UserName is undefined.
  return { UserName: User?.Name, AccessRoleName, SitePath };
}
